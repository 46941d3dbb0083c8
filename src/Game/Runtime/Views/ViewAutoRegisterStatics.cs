using Engine;
using KZRA.Core.CallbackLists;

namespace Brackwen.ViewRegistryFeature;

public static class ViewAutoRegisterStatics
{
    /// <summary>Code has made a registry where none was authored.</summary>
    [field: RunState] public static CallbackList<Transform, IViewRegistry> OnManualViewRegistryCreated { get; set; } = new();

    /// <summary>Tells views that a registry was made above them: they are there already and have not found any.</summary>
    public static void InvokeViewRegistryManualCreation(Transform transform, IViewRegistry registry) =>
        OnManualViewRegistryCreated.Invoke(transform, registry);
}
