#include "engine/animation/animator_data.h"

#include <algorithm>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {
template <class T>
int IndexOf(const std::vector<T>& items, std::string_view name) {
    for (size_t i = 0; i < items.size(); ++i)
        if (items[i].name == name) return int(i);
    return -1;
}

AnimatorData::Event ReadEvent(const std::string& call, const Value& at) {
    auto open = call.find('('), close = call.rfind(')');
    if (open == call.npos) return {at.Float(), call, {}};
    return {at.Float(), call.substr(0, open), Value::ParseText(call.substr(open + 1, close - open - 1))};
}

std::string WithoutNumber(const std::string& name) {
    auto end = name.find_last_not_of("0123456789");
    return end != name.npos && end + 1 < name.size() && name[end] == '_' ? name.substr(0, end) : name;
}
}  // namespace

const AnimatorData& AnimatorData::Named(const std::string& name) {
    static std::map<std::string, AnimatorData> known;
    if (auto at = known.find(name); at != known.end()) return at->second;
    Value content = Value::ReadFile("animators/" + name + ".json"), states = content["states"], pictures = content["pictures"];
    AnimatorData data;
    try {
        if (content.Has("uses")) data = Named(content["uses"].Text());
        data.ReadParameters(content["parameters"]);
        // First all names: states lead to later ones.
        for (size_t i = 0; i < states.Size(); ++i) {
            std::string state = states.KeyAt(i);
            if (data.StateNamed(state) >= 0) continue;
            data.states.emplace_back().name = state;
            int own = data.ParameterNamed(state);
            data.states.back().own = own >= 0 ? own : data.Declare(state, Kind::Bool, 0);
            if (data.states.size() > 1) data.states.back().when = {{data.states.back().own, '!', 0}};
        }
        for (size_t i = 0; i < states.Size(); ++i) data.ReadState(data.StateNamed(states.KeyAt(i)), states.At(i));
        for (size_t i = 0; i < pictures.Size(); ++i) data.pictures.emplace(data.pictures.begin(), pictures.KeyAt(i), pictures.At(i).Text());
        data.direction = data.ParameterNamed("Direction");
    } catch (std::exception& mistake) {
        throw std::runtime_error("animator " + name + ": " + mistake.what());
    }
    return known[name] = std::move(data);
}

std::vector<Sprite> AnimatorData::PicturesOf(const State& state, const Sprite& own, int direction) const {
    if (!own) return {};
    if (state.series) return Sprite::Series(WithoutNumber(own.Name()));
    std::vector<Sprite> found;
    for (auto& picture : state.motion.Pictures()) {
        auto given = std::find_if(pictures.begin(), pictures.end(), [&](auto& entry) { return entry.first == picture; });
        std::string name = given == pictures.end() ? own.Name() + "_" + picture : given->second;
        std::string aimed = name + (direction == 0 ? "_up" : direction == 1 ? "_down" : "");
        if (Sprite::Exists(aimed)) name = aimed;
        found.push_back(Sprite::Exists(name) ? Sprite(name) : found.empty() ? Sprite() : found.back());
    }
    return found;
}

int AnimatorData::ParameterNamed(std::string_view name) const { return IndexOf(parameters, name); }
int AnimatorData::StateNamed(std::string_view name) const { return IndexOf(states, name); }

bool AnimatorData::Cuts(int state, int current) const {
    if (states[size_t(current)].IsFinal()) return false;
    return states[size_t(state)].IsFinal() || state > current;
}

int AnimatorData::Reach(const std::string& state) const {
    int index = StateNamed(state);
    if (index < 0) throw std::invalid_argument("there is no state " + state);
    return index;
}

int AnimatorData::Declare(const std::string& name, Kind kind, float start) {
    int known = ParameterNamed(name);
    if (known < 0) {
        known = int(parameters.size());
        parameters.emplace_back();
    }
    parameters[size_t(known)] = {name, kind, start};
    return known;
}

void AnimatorData::ReadParameters(const Value& content) {
    for (size_t i = 0; i < content.Size(); ++i) {
        Value start = content.At(i);
        Kind kind = start.IsNumber() ? Kind::Number : start.IsTruth() ? Kind::Bool : Kind::Trigger;
        Declare(content.KeyAt(i), kind, start.IsNumber() ? start.Float() : float(start.Bool()));
    }
}

void AnimatorData::ReadState(int index, const Value& content) {
    State& state = states[size_t(index)];
    for (size_t i = 0; i < content.Size(); ++i) {
        std::string key = content.KeyAt(i);
        Value value = content.At(i);
        if (key == "clip")
            state.motion = value.IsText() ? Motion::Named(value.Text()) : Motion::FromContent(value);
        else if (key == "next")
            state.next = value ? Reach(value.Text()) : -1;
        else if (key == "as")
            state.own = states[size_t(Reach(value.Text()))].own;
        else if (key == "when")
            state.when = ReadConditions(value);
        else if (key == "series")
            state.series = value.Bool();
        else if (key == "speed") {
            state.speed = ParameterNamed(value.Text());
            if (state.speed < 0) throw std::invalid_argument("there is no parameter " + value.Text());
        } else if (key == "to") {
            state.ways.clear();
            for (size_t k = 0; k < value.Size(); ++k) state.ways.push_back({Reach(value.KeyAt(k)), ReadConditions(value.At(k))});
        } else if (key == "events") {
            state.events.clear();
            for (size_t k = 0; k < value.Size(); ++k) {
                Event event = ReadEvent(value.KeyAt(k), value.At(k));
                auto later = std::find_if(state.events.begin(), state.events.end(), [&](auto& other) { return other.at > event.at; });
                state.events.insert(later, std::move(event));
            }
        } else if (key != "seconds" && key != "loop") {
            throw std::invalid_argument(state.name + " has no " + key);
        }
    }
    // These say the last word on the clip, wherever they stand.
    state.motion.seconds = content["seconds"].Float(state.motion.seconds);
    state.motion.loop = content["loop"].Bool(state.motion.loop);
    if (state.motion.seconds <= 0) throw std::invalid_argument(state.name + " has no length");
}

AnimatorData::Conditions AnimatorData::ReadConditions(const Value& content) const {
    Conditions conditions;
    if (content.IsText()) conditions.push_back(ReadCondition(content.Text()));
    for (size_t i = 0; i < content.Size(); ++i) conditions.push_back(ReadCondition(content.At(i).Text()));
    return conditions;
}

// "Open", "!Open", "Ready > 1", "Ready == 0"
AnimatorData::Condition AnimatorData::ReadCondition(const std::string& text) const {
    bool negated = text.starts_with('!');
    std::istringstream words(text.substr(negated));
    std::string name, sign;
    float value = 0;
    words >> name;
    int parameter = ParameterNamed(name);
    if (parameter < 0) throw std::invalid_argument("there is no parameter " + name);
    if (!(words >> sign)) return {parameter, negated ? '=' : '!', 0};
    if (!(words >> value) || (sign != "==" && sign != "!=" && sign != "<" && sign != ">"))
        throw std::invalid_argument("can't read the condition " + text);
    return {parameter, sign[0], value};
}
