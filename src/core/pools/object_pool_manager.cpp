#include "core/pools/object_pool_manager.h"

#include "core/snake_case.h"
#include "core/view/sprite_particle.h"
#include "engine/content/blueprint.h"
#include "engine/draw/world_text.h"

COMPONENT(ObjectPoolManager)

namespace {
constexpr float damageTextHeight = 0.6f;  // above its place

// Where the templates of each family of kinds lie.
const std::map<std::string_view, std::string_view> folders = {
    // clang-format off
    {"Particles", "effects"},          {"Projectiles", "projectiles"},    {"EnemyProjectiles", "projectiles"},
    {"TrapProjectiles", "projectiles"}, {"JavelinSpearType", "projectiles"}, {"SpawnEnemyType", "enemies"},
    {"SpawnEnemyBossType", "bosses"},  {"BoxType", "boxes"},              {"Pooled", "pooled"},
    {"PlayerAttachEffect", "effects"}};
// clang-format on

Template<Object> TemplateOf(std::string_view type, const std::string& name) {
    std::string own = std::string(folders.at(type)) + "/" + SnakeCase(name);
    if (name == "DarkNightGeneral") own = "bosses/dark_knight_general";  // the only kind whose names differ
    // Most effects are a series of pictures and need no template of their own.
    if (type == "Particles" && !Blueprint::Exists(own)) return "effects/particle";
    return own;
}
}  // namespace

ObjectPool& ObjectPoolManager::PoolOf(const EnumTable& kinds, int kind) {
    auto& pools = pools_[&kinds];
    auto found = pools.find(kind);
    if (found != pools.end()) return found->second;
    Template<Object> made = TemplateOf(kinds.Type(), std::string(kinds.NameOf(kind)));
    return pools.emplace(kind, ObjectPool(made, Ref<Object>(object()))).first->second;
}

void ObjectPoolManager::SetUpParticle(Object& particle, int kind) {
    if (auto sprite = particle.Get<SpriteParticle>()) sprite->Use(Particles(kind));
}

Object& ObjectPoolManager::Pop(ObjectPool& pool, Vec2 position, const std::function<void(Object&)>& set, SetUp setUp, int kind) {
    Object& item = pool.Take(setUp, kind);
    item.Scale(1);
    item.LocalRotation(0);
    item.Position(position);
    if (set) set(item);
    item.SwitchOn();
    return item;
}

void ObjectPoolManager::PushAll() {
    for (auto* table : {&TableOf(Projectiles{}), &TableOf(EnemyProjectiles{}), &TableOf(TrapProjectiles{}), &TableOf(JavelinSpearType{}),
                        &TableOf(Particles{})})
        for (auto& [kind, pool] : pools_[table]) pool.PushAll();
}

Object& ObjectPoolManager::PopFromPoolDamagetext(Vec2 position, int damage, DamageTarget target) {
    return PopFromPool(Pooled::DamageText, position + Vec2(0, damageTextHeight), [&](Object& text) {
        text.GetBelow<WorldText>()->text = std::to_string(damage);
        text.Send("SetTarget", int(target));
    });
}

Object& ObjectPoolManager::CreateAttachEffect(PlayerAttachEffect kind, Object& parent, Vec2 localPosition) {
    Object& effect = MakeObject(TemplateOf("PlayerAttachEffect", NameOf(kind)).Name(), &parent, localPosition);
    effect.SwitchOn();
    return effect;
}
