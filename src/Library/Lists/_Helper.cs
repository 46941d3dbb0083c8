using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

namespace SmartSpawner;

/// <summary>Gives items to views, of whatever kind these are.</summary>
public static class _Helper
{
    public static void TrySetupOnSpawn(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        switch (instance)
        {
            case IView view:
                view.SetupGeneric(data);
                break;
            case IComposableView view when data is IComposable or null:
                view.SetupComposable((IComposable?)data);
                break;
            case IComposableView:
                Complain(spawner, instance, $"Failed to setup {instance} with {data}. Must be {nameof(IComposable)}");
                break;
            case ILifeCycleView:
                if (!TrySetupLifecycleView(instance, data)) Complain(spawner, instance, $"Failed to setup {instance} with {data}");
                break;
            default:
                ComplainOfKind(spawner, instance);
                break;
        }
    }

    public static void TryTeardownOnDespawn(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        switch (instance)
        {
            case IView view:
                view.TearDown();
                break;
            case IComposableView view:
                view.TearDownComposable();
                break;
            case ILifeCycleView:
                if (!TryTearDownLifecycleView(instance)) Complain(spawner, instance, $"Failed to tear down {instance}");
                break;
            default:
                ComplainOfKind(spawner, instance);
                break;
        }
    }

    public static bool IsLifecycleView(object? view) => view is ILifeCycleView;

    /// <summary>False if it is no life-cycle view, or fails.</summary>
    public static bool TrySetupLifecycleView(object? o, object? data) => o is ILifeCycleView view && Try(view, data, isSetup: true);

    /// <inheritdoc cref="TrySetupLifecycleView"/>
    public static bool TryTearDownLifecycleView(object? o) => o is ILifeCycleView view && Try(view, null, isSetup: false);

    private static bool Try(ILifeCycleView view, object? data, bool isSetup)
    {
        try
        {
            if (isSetup) view.SetupGeneric(data);
            else view.TearDown();
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, view);
            return false;
        }
    }

    private static void ComplainOfKind(ISmartSpawner spawner, EngineObject instance) =>
        Complain(spawner, instance, $"{instance} must be {nameof(IComposableView)} or {nameof(ILifeCycleView)}");

    /// <summary>Twice, so that both the spawner and the view can be found from the log.</summary>
    private static void Complain(ISmartSpawner spawner, EngineObject instance, string text)
    {
        if (spawner is SceneComponent) Log.Error($"{spawner}. #A {text}", spawner);
        Log.Error($"{spawner}. #B {text}", instance);
    }
}
