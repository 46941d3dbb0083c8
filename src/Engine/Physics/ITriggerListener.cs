namespace Engine;

/// <summary>A component that hears when its object's collider, or its body's, meets another one and either is a trigger.</summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider other) { }
    void OnTriggerStayed(Collider other) { }
    void OnTriggerLeft(Collider other) { }
}

/// <summary>A component that hears when its object's collider, or its body's, touches another one and both are solid.</summary>
public interface IContactListener
{
    void OnContactEntered(Collider other) { }
    void OnContactStayed(Collider other) { }
    void OnContactLeft(Collider other) { }
}
