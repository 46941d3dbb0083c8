using Engine;

namespace OstrelExtra;

/// <summary>Switches objects and components on and off together.</summary>
public sealed class ObjectToggler : SceneComponent
{
    /// <summary>How they begin, when the toggler wakes up or each time it is enabled.</summary>
    public Bool3 initValue;
    public bool initOnAwake, initOnEnable;

    /// <summary>Turns each one round whenever it is enabled.</summary>
    public bool toggleOnEnable;
    public List<EngineObject> objects = [];

    /// <summary>Turns each one round.</summary>
    public void Toggle()
    {
        foreach (EngineObject thing in objects) Set(thing, !IsOnItself(thing));
    }

    public void SetAll(bool b)
    {
        foreach (EngineObject thing in objects) Set(thing, b);
    }

    public void SetAllInvert(bool b) => SetAll(!b);

    public void SetInit()
    {
        if (!initValue.IsNone) SetAll(initValue.IsTrue);
    }

    protected override void OnCreated()
    {
        if (initOnAwake) SetInit();
    }

    protected override void OnEnabled()
    {
        if (initOnEnable) SetInit();
        if (toggleOnEnable) Toggle();
    }

    private static bool IsOnItself(EngineObject thing) => thing is SceneObject { Active: true } or SceneComponent { Enabled: true };

    private static void Set(EngineObject thing, bool on)
    {
        if (thing.Exists() && !ObjectUtils.TrySwitch(thing, on)) Log.Error($"{thing} can not be toggled", thing);
    }
}
