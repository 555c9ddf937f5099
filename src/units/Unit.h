#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/io/Value.h"
#include "foundation/StatusObject.h"
#include "units/UnitLayer.h"

#include <functional>
#include <map>
#include <set>
#include <string>

class CapsuleCollider;
class CircleCollider;
class Collider;
class ContactReceiver;
class EducationData;
class EducationNode;
class Figure;
class Node;
class PolygonCollider;
class RigidBody;
class SkillManager;
class StateMachine;
class UnitHurtParameters;
class UnitManager;
struct CapsuleColliderShape;
struct CircleColliderShape;
struct Contact;
struct PolygonColliderShape;

/// Anything that moves or lives for a while in a fight: the fighting bodies, projectiles and floating
/// icons. Only the `UnitManager` makes, updates and stops units; to end one, call `deleteDirty`.
class Unit : public Object {
public:
    static constexpr const char* contactBeginWith = "ContactBeginWith";
    static constexpr const char* contactStayWith = "ContactStayWith";
    static constexpr const char* contactEndWith = "ContactEndWith";

    /// Names this unit's entries in modifier stacks and in the fight's busy flag.
    std::string key;
    /// Null once the unit has stopped.
    Ref<Node> viewObject;
    Ref<Figure> sa;
    Ref<RigidBody> rigidbody;
    Ref<SkillManager> skillManager;
    Ref<StateMachine> stateMachine;
    EducationNode* mainNode = nullptr;
    EducationData* mainData = nullptr;
    UnitManager* unitMgr = nullptr;
    bool isOver = false;
    bool deleteLater = false;
    /// Raised first thing when the unit stops, while its view is still there.
    Event<Unit*> onDestroyAction;

    void start(const Dictionary& creationValues);
    virtual void update(float dt);
    void laterUpdate(float dt);
    void stop();
    virtual void deleteDirty() { deleteLater = true; }

    virtual void hurt(UnitHurtParameters* parameters, Unit* sourceUnit = nullptr);
    virtual void cure(float count);
    /// Returns the animation's length in seconds.
    virtual float playAnime(const std::string& anime, bool loop); // Dormant.
    /// What the view is put under.
    virtual Node* parent() const { return nullptr; }

    /// `IC::NotFound` without a state machine.
    int baseState() const;
    void setBaseState(int state);

    Vec3 localPosition() const;
    void setLocalPosition(Vec3 position);
    /// Degrees about z.
    float rotation() const;
    void setRotation(float degrees);
    Vec3 forward() const;            // Dormant.
    void setForward(Vec3 direction); // Dormant.
    Vec3 up() const;                 // Dormant.
    void setUp(Vec3 direction);
    Vec3 localScale() const;        // Dormant.
    void setLocalScale(Vec3 scale); // Dormant.

    // Physics, for units that ask for a body
    UnitLayer currentLayer() const { return _currentLayer; }
    void setCurrentLayer(UnitLayer layer);
    Vec3 velocity() const;         // Dormant.
    void refreshSpeed(Vec2 speed); // Dormant.
    virtual std::string unitContactKey() const { return "Unit"; }
    virtual bool colliderIsTrigger(const std::string& /*colliderName*/) const { return false; }
    virtual std::set<std::string> bodyNames() const { return {"Body"}; } // Dormant.
    virtual PolygonCollider* createFixture(const PolygonColliderShape& shape, const std::string& colliderName,
                                           Node* host);
    virtual CircleCollider* createFixture(const CircleColliderShape& shape, const std::string& colliderName, Node* host,
                                          bool append);
    virtual CapsuleCollider* createFixture(const CapsuleColliderShape& shape, const std::string& colliderName,
                                           Node* host);
    virtual CircleCollider* createFixture(const CircleColliderShape& shape, const std::string& colliderName);
    /// Hands a trigger or collision contact to the handler named own part + `phase` + other unit + other part.
    void dispatchContact(const std::string& phase, ContactReceiver* receiver, Collider* other);       // Dormant.
    void invokeContact(const std::string& name, const Contact& contact);                              // Dormant.
    void OnContact(const std::string& name, const Contact& contact) { invokeContact(name, contact); } // Dormant.

protected:
    using ContactHandler = std::function<void(const Contact&)>;

    virtual UnitLayer originLayer() const { return UnitLayer::ControlBody; }
    virtual bool needRigidBody() const { return false; }
    virtual bool needSkeletonBody() const { return false; } // Dormant.
    virtual bool needStatusObject() const { return false; }
    virtual bool needStateMachine() const { return false; }
    /// Asked once for each contact name; empty when the unit has no such handler.
    virtual ContactHandler findContactHandler(const std::string& /*name*/) { return {}; }

    // Starting runs these three in order: read the creation values, take a view, wire up.
    virtual void popPrepare() {}
    virtual void popObject() {}
    virtual void popExtra();
    // Stopping undoes them.
    virtual void pushExtra();
    virtual void pushObject() {}
    virtual void pushOver() {}

    template <class T>
    T* creationObject(const std::string& name) const {
        const auto* object = _config.at(name).getIf<Ref<Object>>();
        return object ? as<T>(object->get()) : nullptr;
    }

    Dictionary _config;
    Ref<StatusObject> _statusObject;

private:
    UnitLayer _currentLayer{};
    std::map<std::string, ContactHandler> _contactDelegates;
};

/// A unit with nothing to show, for trying out the machinery above.
class TestUnit : public Unit {
protected:
    bool needSkeletonBody() const override { return true; }
};
