namespace SmartSpawner;

/// <summary>Hears of whole lists that come and go.</summary>
public interface ISpawnerGeneralHandler
{
    void BeforeSpawn(ISmartSpawner spawner) { }
    void AfterSpawn(ISmartSpawner spawner) { }
    void BeforeDespawn(ISmartSpawner spawner) { }
    void AfterDespawn(ISmartSpawner spawner) { }
}
