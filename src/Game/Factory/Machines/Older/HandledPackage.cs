using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.MachineFeature_Old;

/// <summary>A package in the hands of those who work on it. Its model comes as soon as it is loaded.</summary>
public sealed class HandledPackage : SceneComponent
{
    private SuppliedView? _model;
    private bool _isHolder;

    public IPackage2 Package { get; private set; } = null!;

    /// <summary>The part of its work that is done.</summary>
    public float Progress
    {
        get => ((ProgressPackage2)Package).Progress;
        set => ((ProgressPackage2)Package).SetProgress(value);
    }

    /// <param name="isHolder">No storage has it yet.</param>
    /// <param name="onShown">Hears of its model.</param>
    public static HandledPackage Show(IPackage2 package, Transform parent, bool isHolder, Action<View>? onShown = null)
    {
        HandledPackage shown = new SceneObject(package.PackageMappingAccessKey, parent.Object).Add<HandledPackage>();
        (shown.Package, shown._isHolder) = (package, isHolder);
        if (package.GetModel() is { } model) shown._model = new(model, shown.Transform, resetTransform: true, usePooling: true, onShown);
        return shown;
    }

    public void PutInto(Transform parent)
    {
        Transform.SetParent(parent, keepWorldPlace: false);
        Transform.ResetToIdentity();
    }

    /// <summary>Hides the package, because others show what has become of it.</summary>
    public void Hide()
    {
        _model?.Dispose();
        _model = null;
    }

    /// <summary>Gives the package away. It flies from here to its next holder.</summary>
    public IPackage2 HandOver()
    {
        PackageSights.Leave(Package, this);
        _isHolder = false;
        Object.Destroy();
        return Package;
    }

    protected override void OnDestroyed()
    {
        Hide();
        if (_isHolder) Package.DestroyPackage();
    }
}
