using Engine;
using KZRA.Core.CallbackLists;

namespace Brackwen.ViewRegistryFeature;

public static class ViewAutoRegisterStatics
{
    private static CallbackList<Transform, IViewRegistry>? _onManualViewRegistryCreated;

    static ViewAutoRegisterStatics() => RunReset.Register(() => _onManualViewRegistryCreated = null);

    /// <summary>Code has made a registry where none was authored.</summary>
    public static event Action<Transform, IViewRegistry>? OnManualViewRegistryCreated
    {
        add => _onManualViewRegistryCreated += value;
        remove => _onManualViewRegistryCreated -= value;
    }

    /// <summary>Whoever makes a registry says so: the views below it are there already and have not found any.</summary>
    public static void InvokeViewRegistryManualCreation(Transform transform, IViewRegistry registry) =>
        _onManualViewRegistryCreated?.Invoke(transform, registry);
}
