/*
 * Keeps one process-wide map of class descriptions and answers lookups by name from it.
 * Declarations fill an entry through resetClass; ObjectConvert then starts at the entry for an
 * object's className and follows baseName upwards until a name is not declared. Calls go through
 * the stored std::function of the match.
 */
#include "foundation/dormant/Reflection.h"

#include <map>
#include <stdexcept>

namespace Reflection {
namespace {
std::map<std::string, ClassInfo>& declaredClasses() {
    static std::map<std::string, ClassInfo> classes;
    return classes;
}

const ClassInfo::Getter* findGetter(const std::vector<std::pair<std::string, ClassInfo::Getter>>& getters,
                                    const std::string& name) {
    for (const auto& [getterName, getter] : getters)
        if (getterName == name)
            return &getter;
    return nullptr;
}
} // namespace

Kinds kindsOf(const Arguments& arguments) {
    Kinds kinds;
    for (const std::any& argument : arguments)
        kinds.emplace_back(argument.type());
    return kinds;
}

const ClassInfo* findClass(const std::string& name) {
    const auto found = declaredClasses().find(name);
    return found == declaredClasses().end() ? nullptr : &found->second;
}

// Overwrites the entry in place, so declaring a class twice does not double its methods. Pointers
// to the ClassInfo stay valid, but those to its former methods do not.
ClassInfo& resetClass(const std::string& name) {
    ClassInfo& info = declaredClasses()[name] = ClassInfo();
    info.name = name;
    return info;
}

Ref<Object> readStaticProperty(const ClassInfo* type, const std::string& name) {
    for (; type; type = findClass(type->baseName))
        if (const auto* getter = findGetter(type->staticProperties, name))
            return (*getter)();
    return nullptr;
}

// Unlike readStaticProperty, looks at the given class alone and not at its bases.
Ref<Object> callStaticMethod(const ClassInfo* type, const std::string& name) {
    const auto* function = type ? findGetter(type->staticMethods, name) : nullptr;
    return function ? (*function)() : nullptr;
}

} // namespace Reflection

namespace ObjectConvert {

const Reflection::MethodInfo* getMethodInfo(const Object* object, const std::string& name,
                                            const Reflection::Kinds& kinds, bool simple) {
    const Reflection::MethodInfo* found = nullptr;
    for (auto* type = Reflection::findClass(object->className()); type; type = Reflection::findClass(type->baseName)) {
        for (const auto& method : type->methods) {
            if (method.name != name || (!simple && method.parameters != kinds))
                continue;
            // Only a search by name alone can get here. A base method with equal parameters counts
            // as overridden, and the derived one found first is kept.
            if (found && found->parameters != method.parameters)
                throw std::invalid_argument(object->className() + " has several methods named " + name);
            if (!found)
                found = &method;
        }
    }
    return found;
}

void invokeMethod(Object* object, const std::string& name, const Reflection::Arguments& arguments) {
    // Kinds must match exactly, without conversion: an int argument does not find a method taking
    // float, and the call is silently dropped.
    if (const auto* method = getMethodInfo(object, name, Reflection::kindsOf(arguments)))
        method->invoke(object, arguments);
}

std::function<void()> getDelegate(Object* object, const std::string& name) {
    const auto* method = getMethodInfo(object, name);
    if (!method)
        return nullptr;
    // Copies the function out of the description, so the delegate still works after the class is
    // declared anew.
    return [owner = Ref<Object>(object), invoke = method->invoke] { invoke(owner, {}); };
}

} // namespace ObjectConvert
