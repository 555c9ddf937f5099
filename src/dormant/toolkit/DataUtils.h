#pragma once

#include "engine/core/ClassTable.h"
#include "engine/io/Value.h"
#include "foundation/Singleton.h"
#include "foundation/StringConvert.h"
#include "foundation/dormant/Reflection.h"

#include <map>

class Template;

/// Objects and methods by name, for classes declared to `Reflection`, with each name resolved once.
class DataUtils : public SingletonData<DataUtils> {
public:
    using ClassInfo = Reflection::ClassInfo;
    using MethodInfo = Reflection::MethodInfo;

    /// Null for an unknown name.
    const ClassInfo* getTypeByName(const std::string& name);
    static const ClassInfo* getType(const std::string& name) { return Instance()->getTypeByName(name); }

    /// A new object of the named class, or of T itself when there is no name; null when it is no T.
    /// Throws for an unknown name and when no constructor fits.
    template <class T>
    static Ref<T> getActivator(const std::string& key) {
        if constexpr (std::is_default_constructible_v<T>)
            if (StringConvert::IsNullOrEmpty(key))
                return create<T>();
        return getActivator<T>(key, {});
    }
    template <class T>
    static Ref<T> getActivator(const std::string& key, const Reflection::Arguments& arguments) {
        return getActivator<T>(requireType(key), arguments);
    }
    template <class T>
    static Ref<T> getActivator(const ClassInfo& type, const Reflection::Arguments& arguments = {}) {
        return as<T>(construct(type, arguments));
    }
    template <class T>
    static Ref<T> getSkillActivator(const ClassInfo& type, const Dictionary& parameters) {
        return getActivator<T>(type, {parameters});
    }

    /// A new copy of the class's prototype, which is made on the first request.
    template <class T>
    static Ref<T> getObject(const std::string& name) {
        return as<T>(Instance()->copyPrototype(name));
    }

    /// The built-in template of this name in a resource folder; null when there is none.
    static Template* getObjectByResource(const std::string& name, const std::string& path);
    static Template* getAnimator(const std::string& name, const std::string& path);

    const MethodInfo* getMethodByParameter(const Object* object, const std::string& name,
                                           const Reflection::Kinds& kinds, bool simple = false);
    static const MethodInfo* getMethod(const Object* object, const std::string& name, bool simple);
    static const MethodInfo* getMethod(const Object* object, const std::string& name,
                                       const Reflection::Arguments& arguments);

    static Dictionary popDict() { return {}; }

    void methodClear();
    void objectClear();
    void typeClear();
    void battleClear();

private:
    static const ClassInfo& requireType(const std::string& name);
    static Ref<Object> construct(const ClassInfo& type, const Reflection::Arguments& arguments);
    Ref<Object> copyPrototype(const std::string& name);

    std::map<std::string, const MethodInfo*> _methods;
    std::map<std::string, Ref<Object>> _objects;
    std::map<std::string, const ClassInfo*> _types;
};
