using Engine;

namespace SmartSpawner;

/// <summary>Lets a list be laid out once, when all of it is there.</summary>
public sealed class LayoutGeneralHandler : SceneComponent, ISpawnerGeneralHandler
{
    /// <summary>What arranges the list and gives it its size.</summary>
    public LayoutPart[] behaviors = [];

    /// <summary>Switches the layout off while views are made, so that nothing moves.</summary>
    public bool disableBeforeSpawn;

    /// <summary>Lays out at once, so that others can read where views stand.</summary>
    public bool forceRebuildAfterSpawn;

    /// <summary>Switches the layout off once all views are placed, so that they stay where they stand.</summary>
    public bool disableAfterSpawn;

    public void BeforeSpawn(ISmartSpawner spawner)
    {
        if (disableBeforeSpawn) SwitchOff();
    }

    public void AfterSpawn(ISmartSpawner spawner)
    {
        if (forceRebuildAfterSpawn)
            foreach (LayoutPart behavior in behaviors) LayOutWith(behavior);
        if (disableAfterSpawn) SwitchOff();
    }

    internal static void LayOutWith(LayoutPart behavior)
    {
        behavior.Enabled = true;
        behavior.UiRect?.RebuildLayout();
    }

    private void SwitchOff()
    {
        foreach (LayoutPart behavior in behaviors) behavior.Enabled = false;
    }
}
