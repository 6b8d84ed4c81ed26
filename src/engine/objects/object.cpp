#include "engine/objects/object.h"

#include <cmath>
#include <deque>
#include <numbers>

#include "engine/base/log.h"
#include "engine/base/type_name.h"
#include "engine/content/value.h"
#include "engine/objects/world.h"
#include "engine/time/scheduler.h"
#include "engine/time/tween.h"
#include "engine/widgets/rect.h"

namespace {
Vec2 Turned(Vec2 v, float degrees) {
    if (degrees == 0) return v;
    float angle = degrees * std::numbers::pi_v<float> / 180, s = std::sin(angle), c = std::cos(angle);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

float Inverse(float scale) { return scale == 0 ? 0 : 1 / scale; }

std::vector<std::unique_ptr<Object>>::iterator PlaceOf(std::vector<std::unique_ptr<Object>>& children, const Object* child) {
    return std::find_if(children.begin(), children.end(), [child](auto& c) { return c.get() == child; });
}
}  // namespace

void ReportStandIn(const std::type_info& type) { Log::Error("an empty Ref<" + TypeName(type) + "> was used"); }

Object& Object::Make(std::string name, Object* parent, bool on) {
    Object& above = parent ? *parent : World::SceneRoot();
    std::unique_ptr<Object> made(new Object(std::move(name), &above));
    Object& object = *made;
    object.on_ = on;
    above.children_.push_back(std::move(made));
    object.Refresh();
    return object;
}

Object::~Object() {
    StopRoutines();
    // References go empty before anything is taken apart.
    Forget();
    for (auto& component : components_) {
        World::Unlist(*component);
        component->Forget();
    }
    for (Tween* tween = tweens_; tween;) {
        Tween* next = tween->next_;
        tween->next_ = tween->previous_ = nullptr;
        tween = next;
    }
    children_.clear();
    components_.clear();
}

Component& Object::Adopt(std::unique_ptr<Component> component) {
    Component& adopted = *component;
    adopted.object_ = this;
    components_.push_back(std::move(component));
    if (auto* rect = dynamic_cast<Rect*>(&adopted)) rect_ = rect;
    if (active_) Wake({Ref<Object>(this)});
    return adopted;
}

void Object::Switch(bool on) {
    if (on_ == on || standIn_) return;
    on_ = on;
    Refresh();
}

void Object::MarkActive(std::vector<Ref<Object>>& changed) {
    bool active = on_ && parent_ && parent_->active_;
    if (active == active_) return;
    active_ = active;
    changed.push_back(Ref<Object>(this));
    for (auto& child : children_) child->MarkActive(changed);
}

// First the whole tree knows, then the handlers run.
void Object::Refresh() {
    std::vector<Ref<Object>> changed;
    MarkActive(changed);
    if (changed.empty()) return;
    if (active_)
        Wake(changed);
    else
        Sleep(changed);
}

void Object::Wake(const std::vector<Ref<Object>>& objects) {
    // A handler may switch anything off again or add components, so each step looks afresh.
    for (auto& object : objects)
        for (size_t i = 0; object && object->active_ && i < object->components_.size(); ++i) {
            Component& component = *object->components_[i];
            if (std::exchange(component.created_, true)) continue;
            Guarded(&component, "Create", [&] { component.Create(); });
        }
    for (auto& object : objects)
        for (size_t i = 0; object && object->active_ && i < object->components_.size(); ++i)
            if (object->components_[i]->created_) object->components_[i]->BecomeAwake();
}

void Object::Sleep(const std::vector<Ref<Object>>& objects) {
    for (auto& object : objects)
        if (object) object->StopRoutines();
    for (auto& object : objects)
        for (size_t i = 0; object && !object->active_ && i < object->components_.size(); ++i) object->components_[i]->FallAsleep();
}

void Object::StopRoutines() {
    while (routines_) Scheduler::Stop(*routines_);
}

void Object::Destroy() {
    if (destroyed_ || standIn_) return;
    destroyed_ = true;
    World::Doom(*this);
}

void Object::Persist() { Parent(&World::PersistentRoot()); }

Vec2 Object::ToWorld(Vec2 local) const {
    for (const Object* object = this; object; object = object->parent_)
        local = Turned(local * object->scale_, object->rotation_) + object->position_ + object->anchor_;
    return local;
}

Vec2 Object::ToLocal(Vec2 world) const {
    if (parent_) world = parent_->ToLocal(world);
    Vec2 turned = Turned(world - position_ - anchor_, -rotation_);
    if (scale_ == Vec2(1, 1)) return turned;
    return {turned.x * Inverse(scale_.x), turned.y * Inverse(scale_.y)};
}

Vec2 Object::Position() const { return parent_ ? parent_->ToWorld(position_ + anchor_) : position_; }
void Object::Position(Vec2 position) { position_ = (parent_ ? parent_->ToLocal(position) : position) - anchor_; }

float Object::Rotation() const {
    float sum = 0;
    for (const Object* object = this; object; object = object->parent_) sum += object->rotation_;
    return sum;
}
void Object::Rotation(float degrees) { rotation_ = degrees - (parent_ ? parent_->Rotation() : 0); }

Vec2 Object::WorldScale() const {
    Vec2 product{1, 1};
    for (const Object* object = this; object; object = object->parent_) product *= object->scale_;
    return product;
}

void Object::Parent(Object* parent, bool keepWorldPlace) {
    Object& above = parent ? *parent : World::SceneRoot();
    if (standIn_ || above.standIn_ || &above == parent_) return;
    if (above.IsBelow(*this)) throw std::invalid_argument("an object can't hang below itself");
    Vec2 position = Position(), scale = WorldScale();
    float rotation = Rotation();

    auto at = PlaceOf(parent_->children_, this);
    auto self = std::move(*at);
    parent_->children_.erase(at);
    parent_ = &above;
    above.children_.push_back(std::move(self));
    if (rect_) rect_->FollowParent();
    if (keepWorldPlace) {
        Vec2 outer = above.WorldScale();
        scale_ = {scale.x * Inverse(outer.x), scale.y * Inverse(outer.y)};
        Rotation(rotation);
        Position(position);
    }
    Refresh();
}

Ref<Object> Object::Child(int index) const {
    if (index < 0 || index >= ChildCount()) return {};
    return Ref<Object>(children_[size_t(index)].get());
}

int Object::SiblingIndex() const {
    if (!parent_) return 0;
    return int(PlaceOf(parent_->children_, this) - parent_->children_.begin());
}

void Object::SiblingIndex(int index) {
    if (!parent_) return;
    auto& siblings = parent_->children_;
    auto at = PlaceOf(siblings, this);
    auto self = std::move(*at);
    siblings.erase(at);
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), std::move(self));
}

Object& Object::Top() {
    Object* top = this;
    while (top->parent_) top = top->parent_;
    return *top;
}

bool Object::IsBelow(const Object& other) const {
    for (const Object* object = this; object; object = object->parent_)
        if (object == &other) return true;
    return false;
}

Ref<Object> Object::Find(std::string_view path) const {
    const Object* from = this;
    while (true) {
        auto slash = path.find('/');
        auto wanted = path.substr(0, slash);
        // Level by level, so that the nearest is found first.
        std::deque<const Object*> next{from};
        const Object* found = nullptr;
        while (!next.empty() && !found) {
            for (auto& child : next.front()->children_) {
                if (child->name == wanted) {
                    found = child.get();
                    break;
                }
                next.push_back(child.get());
            }
            next.pop_front();
        }
        if (!found) return {};
        if (slash == path.npos) return Ref<Object>(const_cast<Object*>(found));
        from = found;
        path = path.substr(slash + 1);
    }
}

bool Object::Send(std::string_view operation, const Value& argument) {
    bool any = false;
    for (size_t i = 0; i < components_.size(); ++i) any |= components_[i]->Call(operation, argument);
    return any;
}
bool Object::Send(std::string_view operation) { return Send(operation, Value()); }
bool Object::Send(std::string_view operation, int argument) { return Send(operation, Value(argument)); }
