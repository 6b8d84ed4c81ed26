#include "engine/animation/playing.h"

#include <algorithm>
#include <cmath>

namespace {
// The game's Direction: up, down, left, right.
constexpr std::array<Vec2, 4> ways{Vec2{0, 1}, Vec2{0, -1}, Vec2{-1, 0}, Vec2{1, 0}};
}  // namespace

SpriteRenderer::Pose PoseOf(const Motion::Sample& now, Vec2 way) {
    SpriteRenderer::Pose pose;
    pose.move = Vec2(now[Motion::MoveX], now[Motion::MoveY]) + way * now[Motion::Forward];
    pose.stretch = {now[Motion::StretchX], now[Motion::StretchY]};
    pose.turn = now[Motion::Turn] - way.x * now[Motion::Lean] - (way.x == 0 ? 1 : way.x) * now[Motion::Topple];
    pose.color = {now[Motion::Red], now[Motion::Green], now[Motion::Blue], now[Motion::Alpha]};
    pose.flash = now[Motion::Flash];
    pose.hole = now[Motion::Hole];
    return pose;
}

Animator::Playing::Playing(const AnimatorData& data) : data(data), entered(data.states.size()), left(data.states.size()) { Begin(); }

void Animator::Playing::Value(int parameter, float value) {
    float& now = values_[size_t(parameter)];
    if (now != value) settled_ = false;
    now = value;
}

void Animator::Playing::Begin() {
    over = {};
    stillUntil = 0;
    values_.clear();
    for (auto& parameter : data.parameters) values_.push_back(parameter.start);
    if (!data.states.empty()) Enter(0);
}

void Animator::Playing::Enter(int state) {
    Leave();
    current = state;
    settled_ = false;
    part = 0;
    enteredAt = Time::Frame();
    ++entered[size_t(state)];
}

void Animator::Playing::Leave() {
    if (current < 0) return;
    ++left[size_t(current)];
    Value(Now().own, 0);
    current = -1;
}

bool Animator::Playing::Holds(const AnimatorData::Conditions& conditions) const {
    return !conditions.empty() && std::all_of(conditions.begin(), conditions.end(), [this](auto& condition) {
        float value = Value(condition.parameter);
        switch (condition.sign) {
            case '<': return value < condition.value;
            case '>': return value > condition.value;
            case '!': return value != condition.value;
            default: return value == condition.value;
        }
    });
}

// The frame in which a state is entered shows its first moment.
void Animator::Playing::Advance(float seconds, std::vector<const AnimatorData::Event*>& due) {
    if (enteredAt == Time::Frame()) return;
    const State& state = Now();
    float speed = state.speed < 0 ? 1 : Value(state.speed);
    float from = part;
    part += seconds * speed / state.motion.seconds;
    if (!state.motion.loop) part = std::min(part, 1.0f);
    if (!state.events.empty() && part > from) CollectPassed(from, part, due);
}

// An event at the very end belongs to the round that ends there.
void Animator::Playing::CollectPassed(float from, float to, std::vector<const AnimatorData::Event*>& due) const {
    for (float round = std::floor(from); round < to; ++round)
        for (auto& event : Now().events) {
            float at = round + event.at;
            if ((at > from || (at == 0 && from == 0)) && at <= to) due.push_back(&event);
        }
}

void Animator::Playing::MoveOn() {
    if (enteredAt == Time::Frame()) return;
    const State& state = Now();
    bool over = part >= 1 && state.next >= 0;
    if (settled_ && !over) return;
    for (auto& way : state.ways)
        if (Holds(way.when)) return Take(way.to, way.when);
    for (int other = int(data.states.size()); other-- > 0;) {
        const State& next = data.states[size_t(other)];
        if (next.own != state.own && (over || data.Cuts(other, current)) && Holds(next.when)) return Take(other, next.when);
    }
    if (over) return Enter(state.next);
    settled_ = true;
}

// A trigger counts once.
void Animator::Playing::Take(int state, const AnimatorData::Conditions& when) {
    Enter(state);
    for (auto& condition : when)
        if (data.parameters[size_t(condition.parameter)].kind == AnimatorData::Kind::Trigger) Value(condition.parameter, 0);
}

void Animator::Playing::FindTarget(Object& object) {
    renderer_ = object.GetBelow<SpriteRenderer>();
    if (!renderer_) image_ = object.GetBelow<Image>();
}

void Animator::Playing::AdvanceOver(float seconds) {
    if (!over.motion || over.begunAt == Time::Frame()) return;
    over.part += seconds / over.motion->seconds;
    if (over.part >= 1 && !over.motion->loop) over = {};
}

// The moment at which it was told to is still shown; whatever begins later ends it.
bool Animator::Playing::StandsStill() const { return Time::Real() < stillUntil && stillSince != Time::Frame() && enteredAt <= stillSince; }

void Animator::Playing::Show() {
    if (StandsStill()) return;
    if (renderer_) {
        renderer_->pose = PoseNow();
        renderer_->pose.sprite = PictureNow(renderer_->sprite);
    } else if (image_) {
        image_->pose = PoseNow();
        image_->pose.sprite = PictureNow(image_->sprite);
    }
}

void Animator::Playing::Rest() {
    if (renderer_) renderer_->pose = {};
    if (image_) image_->pose = {};
}

int Animator::Playing::DirectionNow() const { return data.direction < 0 ? 2 : std::clamp(int(Value(data.direction)), 0, 3); }

SpriteRenderer::Pose Animator::Playing::PoseNow() const {
    const Motion& motion = Now().motion;
    SpriteRenderer::Pose pose = PoseOf(motion.At(motion.loop ? part - std::floor(part) : part), ways[size_t(DirectionNow())]);
    if (!over.motion) return pose;
    const SpriteRenderer::Pose more = PoseOf(over.motion->At(over.part - std::floor(over.part)), over.way);
    pose.move += more.move;
    pose.stretch *= more.stretch;
    pose.turn += more.turn;
    pose.color = pose.color * more.color;
    pose.flash = std::max(pose.flash, more.flash);
    return pose;
}

const Sprite& Animator::Playing::PictureNow(const Sprite& own) {
    static const Sprite none;
    const Motion& motion = Now().motion;
    if (motion.Pictures().empty() && !Now().series) return none;
    if (picturesIn_ != current || picturesOf_ != own || picturesTo_ != DirectionNow()) FindPictures(own);
    if (pictures_.empty()) return none;
    float round = motion.loop ? part - std::floor(part) : part;
    if (Now().series) return pictures_[std::min(pictures_.size() - 1, size_t(round * float(pictures_.size())))];
    int picture = motion.PictureAt(round);
    return picture < 0 ? none : pictures_[size_t(picture)];
}

void Animator::Playing::FindPictures(const Sprite& own) {
    picturesIn_ = current;
    picturesOf_ = own;
    picturesTo_ = DirectionNow();
    pictures_ = data.PicturesOf(Now(), own, picturesTo_);
}
