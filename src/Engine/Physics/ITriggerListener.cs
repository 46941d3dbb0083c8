namespace Engine;

/// <summary>A component that hears when something meets a trigger: both the trigger's own components and those of the other.</summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider other) { }
    void OnTriggerStayed(Collider other) { }
    void OnTriggerLeft(Collider other) { }
}

/// <summary>A component that hears when its solid shape touches another one.</summary>
public interface IContactListener
{
    void OnContactEntered(Collider other) { }
    void OnContactStayed(Collider other) { }
    void OnContactLeft(Collider other) { }
}
