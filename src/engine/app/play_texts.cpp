// The command `texts` of play scripts: tells which texts on the screen can't be read, because they leave their box or the
// screen, had to shrink too far, or share their place with something else. Each is an error in the log.
#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

#include "engine/app/play.h"
#include "engine/base/log.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

namespace {
constexpr float smallestPart = 0.6f;        // of the wanted size
constexpr float spare = 1.5f;               // canvas units round about the letters that may be covered
constexpr float seen = 0.3f, solid = 0.9f;  // alphas

struct Area {
    Vec2 from, to;

    Vec2 Size() const { return to - from; }
    Area With(const Area& other) const { return {glm::max(from, other.from), glm::min(to, other.to)}; }
    bool IsEmpty() const { return to.x - from.x <= spare || to.y - from.y <= spare; }
    bool Holds(const Area& other) const {
        return glm::all(glm::greaterThanEqual(other.from + spare, from)) && glm::all(glm::lessThanEqual(other.to - spare, to));
    }
};

// Walks over the widgets in the order in which they are painted.
class Reader {
public:
    void ReadAll() {
        Canvas::LayoutAll();
        for (auto& canvas : Canvas::All()) ReadBelow(canvas->object(), everywhere, 1);
    }

private:
    struct Letters {
        const Object* object;
        Area area;
    };
    static constexpr Area everywhere{{-Text::NoLimit, -Text::NoLimit}, {Text::NoLimit, Text::NoLimit}};

    void ReadBelow(Object& object, const Area& window, float alpha) {
        for (auto& child : object.Children())
            if (child->Active() && !child->IsDestroyed() && !Rect::Of(*child).Parts().canvas) Read(*child, window, alpha);
    }

    void Read(Object& object, Area window, float alpha) {
        Rect& rect = Rect::Of(object);
        auto& parts = rect.Parts();
        if (parts.group) alpha *= parts.group->alpha;
        if (alpha < seen) return;
        Area box{rect.LowerLeft(), rect.UpperRight()};
        if (parts.image && parts.image->Active() && parts.image->visible && (!parts.image->hasHole || parts.image->hole <= 0))
            Cover(object, box.With(window), alpha * parts.image->Alpha());
        if (parts.text && parts.text->Active() && !parts.text->text.empty() && alpha * parts.text->Alpha() >= seen)
            Check(*parts.text, box, window);
        if (parts.scrollView || (parts.image && parts.image->mask)) window = window.With(box);
        ReadBelow(object, window, alpha);
    }

    // What lies under a window is not to be read, nor is what a shade over the whole screen dims.
    void Cover(const Object& object, const Area& area, float alpha) {
        if (alpha >= seen && area.Holds(screen_)) return letters_.clear();
        if (alpha < solid) return;
        std::erase_if(letters_, [&](auto& under) { return area.Holds(under.area); });
        Compare(object, area);
    }

    void Check(const Text& text, const Area& box, const Area& window) {
        const Object& object = text.object();
        Vec2 size = text.LaidOutSize() * glm::abs(object.WorldScale()), room = box.Size() - size;
        Vec2 from = box.from + room * Vec2(float(text.align) / 2, 1 - float(text.verticalAlign) / 2);
        Area area = Area{from, from + size}.With(window);
        if (area.With(screen_).IsEmpty()) return;  // scrolled or folded away
        if (text.fit && text.FittedSize() < text.size * smallestPart) Complain(object, "is tiny");
        if ((text.fit || text.wrap) && (room.x < -spare || room.y < -spare)) Complain(object, "leaves its box");
        if (area.Size().x < size.x - spare || !screen_.Holds(area)) Complain(object, "is cut off");
        Compare(object, area);
        letters_.push_back({&object, area});
    }

    void Compare(const Object& object, const Area& area) {
        auto text = object.Get<Text>();
        for (auto& under : letters_)
            if (!area.With(under.area).IsEmpty() && !(text && text->text == under.object->Get<Text>()->text))
                Complain(*under.object, "lies under " + Play::PathOf(object));
    }

    static void Complain(const Object& object, const std::string& what) {
        Log::Error(Play::PathOf(object) + " " + what + ": " + object.Get<Text>()->text);
    }

    const Area screen_{{0, 0}, {Canvas::Width, Canvas::Height()}};
    std::vector<Letters> letters_;
};

const bool known =
    Play::Add("texts", "fails when one on the screen is cut off, covered or too small", [](PlayWords&) { Play::CheckTexts(); });
}  // namespace

void Play::CheckTexts() { Reader().ReadAll(); }
