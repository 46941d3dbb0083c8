namespace SmartSpawner;

/// <summary>Makes a view for each item of a list.</summary>
public interface ISmartSpawner
{
    void SmartSpawn(IEnumerable<object?>? data);
    void SmartDespawn();
}
