using BrackwenTreeSystem;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.PackageFeature;

/// <summary>Shows a package in the world.</summary>
public interface IPackage2RootView : IView
{
    Transform Transform { get; }
}

/// <summary>How a package of one product and type of tree looks.</summary>
public interface IPackage2Visual
{
    PackageType PackageType { get; }
    TreeType TreeType { get; }
    PackageMappingResources? PackageMappingResources { get; }
    ISupplySelector<IPackage2RootView> Supply_RootViewTemplate { get; }
    IReadOnlyList<ISupplySelector<Sprite>> Supply_Textures { get; }
    Color ThemeColor { get; }
    IReadOnlyList<Color> ExtraColors { get; }
}

/// <summary>On top of every template that shows a package. Its models take on the colour of the tree that the wood is from.</summary>
public abstract class APackage2RootView : View<IPackage2>, IPackage2RootView
{
    private List<SceneMesh>? _meshes;

    Transform IPackage2RootView.Transform => Transform;

    protected override void OnSetup()
    {
        base.OnSetup();
        Color theme = Data?.TreeKind?.VisualConfig.PackageThemeColor ?? Color.White;
        _meshes ??= Object.GetAllInChildren<SceneMesh>(includeInactive: true);
        foreach (SceneMesh mesh in _meshes)
            if (mesh.Exists()) mesh.Values.Set("color", theme);
    }
}

/// <summary>For packages that always look the same.</summary>
public sealed class Package2RootView : APackage2RootView;

/// <summary>Shows how far the work on a package is.</summary>
public interface IProgressPackage2RootView
{
    float Progress { get; }
    void SetProgress(float percentage);

    /// <summary>Looks as if the work began anew.</summary>
    void ResetVisual();
}

public abstract class AProgressPackage2RootView : APackage2RootView, IProgressPackage2RootView
{
    protected ProgressPackage2? ProgressData => Data as ProgressPackage2;

    public float Progress => ProgressData?.Progress ?? 0;

    /// <summary>Reaches everyone who shows the package.</summary>
    public virtual void SetProgress(float percentage) => ProgressData?.SetProgress(percentage);

    public virtual void ResetVisual() { }

    protected override void Follow(IPackage2 data)
    {
        Listen((data as ProgressPackage2)?.OnProgressChanged, UpdateVisual);
        ResetVisual();
    }

    protected virtual void UpdateVisual() { }
}
