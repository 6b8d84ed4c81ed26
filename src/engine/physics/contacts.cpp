/*
 * Keeps the colliders that are on and the pairs that touch, and tells components what changed.
 * Step finds all pairs anew and compares them with those of the step before; Leave ends a
 * collider's pairs at once, also between steps. Both bring the lists up to date before they tell
 * anyone, because handlers can come back into this code. Each telling goes to both sides, then to
 * the object and perhaps its parent, and checks again on the way what is still there.
 */
#include "engine/physics/contacts.h"

#include <algorithm>
#include <iterator>

#include "engine/base/log.h"
#include "engine/objects/layers.h"
#include "engine/physics/shape.h"

namespace {
struct Member {
    Ref<Collider> collider;
    uint32_t number;  // of those who joined
};

// Two colliders that touch, the one that joined first before the other. So are the pairs told, whatever else goes on in
// the game: who is hit first decides what follows.
struct Pair {
    Ref<Collider> one, other;
    uint64_t key;

    Pair(Member a, Member b) {
        // Gives a pair the same form whichever of the two the search met first, so its key can be
        // compared between steps.
        if (a.number > b.number) std::swap(a, b);
        one = a.collider, other = b.collider;
        // Sorts by the first number, then by the second: 1 and 9 come before 2 and 5. Without the
        // cast the shift would be wider than its type.
        key = uint64_t(a.number) << 32 | b.number;
    }
    bool Has(const Collider& collider) const { return one == &collider || other == &collider; }
    bool operator<(const Pair& pair) const { return key < pair.key; }
};

// A collider's place, worked out once per search instead of for each comparison.
struct Standing {
    Member member;
    int layer;
    Shape shape;
};

std::vector<Member> colliders;  // those that are on
uint32_t joined = 0;
std::vector<Pair> touching;  // sorted

// Only the destroyed object itself carries the mark, so its parents must be asked too. Those dying
// drop out of the search, and their contacts end with the next step.
bool IsDying(const Object& object) {
    for (const Object* above = &object; above; above = above->Parent())
        if (above->IsDestroyed()) return true;
    return false;
}

std::vector<Standing> FromLeftToRight() {
    std::vector<Standing> standing;
    standing.reserve(colliders.size());
    for (auto& member : colliders) {
        const Collider& collider = *member.collider;
        if (!IsDying(collider.object())) standing.push_back({member, collider.object().layer, Shape(collider)});
    }
    // This order lets the search stop early: once one begins at or beyond the right end of
    // another, all after it do too.
    std::sort(standing.begin(), standing.end(), [](auto& a, auto& b) { return a.shape.Left() < b.shape.Left(); });
    return standing;
}

// Each is compared only with those that begin before it ends.
std::vector<Pair> FindPairs() {
    std::vector<Pair> pairs;
    std::vector<Standing> standing = FromLeftToRight();
    for (size_t i = 0; i < standing.size(); ++i)
        for (size_t k = i + 1; k < standing.size() && standing[k].shape.Left() < standing[i].shape.Right(); ++k) {
            auto &a = standing[i], &b = standing[k];
            if (Layers::Meet(a.layer, b.layer) && a.shape.Overlaps(b.shape)) pairs.emplace_back(a.member, b.member);
        }
    // Pairs are found from left to right, but comparing and telling need them by key.
    std::sort(pairs.begin(), pairs.end());
    return pairs;
}

std::vector<Pair> Without(const std::vector<Pair>& all, const std::vector<Pair>& known) {
    std::vector<Pair> rest;
    // Both lists must be sorted by key. With A and B known and B and C in all, only C remains.
    std::set_difference(all.begin(), all.end(), known.begin(), known.end(), std::back_inserter(rest));
    return rest;
}
}  // namespace

void Contacts::Step() {
    std::vector<Pair> now = FindPairs();
    std::vector<Pair> left = Without(touching, now), entered = Without(now, touching);
    // Must come before the telling: a handler that switches a collider off then removes its pairs
    // from the new list, which the check below reads.
    touching = std::move(now);
    for (auto& pair : left) Tell(pair.one, pair.other, false);
    // A handler may have ended a contact before its turn to be reported came.
    for (auto& pair : entered)
        if (std::binary_search(touching.begin(), touching.end(), pair)) Tell(pair.one, pair.other, true);
}

// A collider switched off and on again gets a new number, and so is told after those that stayed.
void Contacts::Join(Collider& collider) { colliders.push_back({collider, joined++}); }

void Contacts::Leave(Collider& collider) {
    std::erase_if(colliders, [&](auto& member) { return member.collider == &collider; });
    std::vector<Pair> ended;
    std::copy_if(touching.begin(), touching.end(), std::back_inserter(ended), [&](auto& pair) { return pair.Has(collider); });
    // Removed before the telling, so that a handler which makes the other collider leave doesn't
    // end the same contact twice.
    std::erase_if(touching, [&](auto& pair) { return pair.Has(collider); });
    for (auto& pair : ended) Tell(pair.one, pair.other, false);
}

std::vector<Ref<Collider>> Contacts::At(Vec2 worldPoint, uint32_t layers) {
    std::vector<Ref<Collider>> found;
    for (auto& [collider, number] : colliders)
        if ((layers >> collider->object().layer & 1) && !IsDying(collider->object()) && collider->Contains(worldPoint))
            found.push_back(collider);
    return found;
}

void Contacts::Reset() {
    colliders.clear();
    touching.clear();
    // Numbers can start over only because no pair with old ones is left.
    joined = 0;
}

void Contacts::Tell(Ref<Collider> one, Ref<Collider> other, bool entered) {
    TellSide(one, other, entered);
    TellSide(other, one, entered);
}

void Contacts::TellSide(Ref<Collider> collider, Ref<Collider> other, bool entered) {
    if (!collider || !other) return;
    // Fetched before the object is told, as its handlers may move the collider or end it.
    Ref<Object> parent = collider->relay ? collider->object().Parent() : nullptr;
    TellObject(collider->object(), other, entered);
    if (parent) TellObject(*parent, other, entered);
}

// A handler may switch off or destroy anything, add components, and end the contact itself.
void Contacts::TellObject(Ref<Object> object, Ref<Collider> other, bool entered) {
    for (size_t i = 0; object && other && i < object->Components().size(); ++i) {
        Component& component = *object->Components()[i];
        // An exit is told even if the other is off, since switching off is itself a way to end a
        // contact.
        if (!component.Active() || (entered && !other->Active())) continue;
        Guarded(&component, entered ? "ContactEnter" : "ContactExit",
                [&] { entered ? component.ContactEnter(*other) : component.ContactExit(*other); });
    }
}
