/*
 * Looks up classes, prototypes and methods by name and remembers the results in three maps on the
 * shared instance. Creating an object goes from the name through requireType to a matching
 * constructor, while getObject copies a stored prototype instead. The clear methods empty the
 * maps, after which the next request resolves or builds again.
 */
#include "dormant/toolkit/DataUtils.h"

#include "engine/scene/Template.h"

const DataUtils::ClassInfo* DataUtils::getTypeByName(const std::string& name) {
    if (const auto known = _types.find(name); known != _types.end())
        return known->second;
    const ClassInfo* type = Reflection::findClass(name);
    // Only hits are stored, so an unknown name is searched for again on the next call.
    if (type)
        _types[name] = type;
    return type;
}

const DataUtils::ClassInfo& DataUtils::requireType(const std::string& name) {
    const ClassInfo* type = getType(name);
    if (!type)
        throw UnknownClassError(name);
    return *type;
}

Ref<Object> DataUtils::construct(const ClassInfo& type, const Reflection::Arguments& arguments) {
    const Reflection::Kinds kinds = Reflection::kindsOf(arguments);
    for (const auto& constructor : type.constructors)
        if (constructor.parameters == kinds)
            return constructor.invoke(arguments);
    throw std::invalid_argument(type.name + " has no constructor for these arguments");
}

Ref<Object> DataUtils::copyPrototype(const std::string& name) {
    Log::info("DataUtils.getObject:{}", name);
    const ClassInfo& type = requireType(name);
    // Checked before construction, so a class that cannot be copied leaves no prototype behind.
    if (!type.copy)
        throw std::invalid_argument(name + " cannot be copied");
    // The prototype comes from the constructor without parameters, so a class lacking one throws
    // here on its first request.
    if (!_objects.contains(name))
        _objects.emplace(name, construct(type, {}));
    return type.copy(*_objects.at(name));
}

Template* DataUtils::getObjectByResource(const std::string& name, const std::string& path) {
    // Path "fx" and name "hit" give "fx/hit".
    const std::string resource = path + "/" + name;
    return Template::exists(resource) ? Template::load(resource) : nullptr;
}

Template* DataUtils::getAnimator(const std::string& name, const std::string& path) {
    return getObjectByResource(name, path);
}

const DataUtils::MethodInfo* DataUtils::getMethodByParameter(const Object* object, const std::string& name,
                                                             const Reflection::Kinds& kinds, bool simple) {
    // The separator keeps simple and exact lookups apart, and the kinds appended below keep
    // overloads apart. For class Foo and method bar without arguments the keys are "Foo?bar" and
    // "Foo.bar".
    std::string key = object->className() + (simple ? "?" : ".") + name;
    for (const auto& kind : kinds)
        key += std::string(" ") + kind.name();
    if (!_methods.contains(key))
        _methods.emplace(key, ObjectConvert::getMethodInfo(object, name, kinds, simple));
    return _methods.at(key);
}

const DataUtils::MethodInfo* DataUtils::getMethod(const Object* object, const std::string& name, bool simple) {
    return Instance()->getMethodByParameter(object, name, {}, simple);
}

const DataUtils::MethodInfo* DataUtils::getMethod(const Object* object, const std::string& name,
                                                  const Reflection::Arguments& arguments) {
    return Instance()->getMethodByParameter(object, name, Reflection::kindsOf(arguments));
}

void DataUtils::methodClear() {
    Log::info("methodClear.methods{}", _methods.size());
    _methods.clear();
}

void DataUtils::objectClear() {
    Log::info("objectClear.objects{}", _objects.size());
    _objects.clear();
}

void DataUtils::typeClear() {
    Log::info("typeClear.types{}", _types.size());
    _types.clear();
}

void DataUtils::battleClear() {
    // The order is free, as the three maps are emptied independently.
    methodClear();
    objectClear();
    typeClear();
    Log::info("dataUtils.battleClear-----------");
}
