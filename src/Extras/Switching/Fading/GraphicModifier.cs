using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Changes the colour or the material of several graphics at once.</summary>
public sealed class GraphicModifier : SceneComponent
{
    /// <summary>If there are any, only these change.</summary>
    public UiGraphic[] manualGraphics = [];

    /// <summary>Changes the graphics below the object, too.</summary>
    public bool autoChildGraphics = true;

    public Material? overrideMaterial;

    /// <summary>For texts, in place of the other material.</summary>
    public Material? overrideMaterial_TMPText;

    private UiGraphic[]? _autoGraphics;

    /// <summary>What each graphic had before the first change; null while nothing is changed.</summary>
    private Dictionary<UiGraphic, Material?>? _normalMaterials;

    /// <summary>The graphics of the object and, unless told otherwise, of all below it, found once.</summary>
    public UiGraphic[] AutoGraphics =>
        _autoGraphics ??= this.AutoGet<UiGraphic>(autoChildGraphics ? GetDir.Child : GetDir.Self, includeInactive: true);

    public UiGraphic[] Graphics => manualGraphics.Length > 0 ? manualGraphics : AutoGraphics;

    public float Alpha
    {
        set
        {
            foreach (UiGraphic graphic in Graphics) graphic.SetAlpha(value);
        }
    }

    public Color Color
    {
        set
        {
            foreach (UiGraphic graphic in Graphics) graphic.Color = value;
        }
    }

    public bool UseOverrideMaterial
    {
        set
        {
            if (value) OverrideMaterials();
            else RestoreMaterials();
        }
    }

    public bool UseNormalMaterial { set => UseOverrideMaterial = !value; }

    /// <summary>Looks for the graphics anew.</summary>
    public void RefreshAutoGraphics() => _autoGraphics = null;

    public void CrossfadeAlpha(float alpha, float duration, bool ignoreTimescale)
    {
        foreach (UiGraphic graphic in Graphics) graphic.FadeOpacityTo(alpha, duration, ignoreTimescale);
    }

    /// <param name="useAlpha">Changes the opacity, too.</param>
    /// <param name="useRGB">Changes the colour itself, too.</param>
    public void CrossfadeColor(Color color, float duration, bool ignoreTimescale, bool useAlpha, bool useRGB = true)
    {
        foreach (UiGraphic graphic in Graphics)
        {
            Color now = graphic.Tint, goal = useRGB ? color : now;
            graphic.FadeTo(goal.WithAlpha(useAlpha ? color.A : now.A), duration, ignoreTimescale);
        }
    }

    private void OverrideMaterials()
    {
        foreach (UiGraphic graphic in Graphics)
        {
            Material? material = (graphic is UiLabel ? overrideMaterial_TMPText.OrNull() : null) ?? overrideMaterial.OrNull();
            if (material == null) continue;
            DisposableUtils.TryPreparePooledDict(ref _normalMaterials);
            _normalMaterials.TryAdd(graphic, graphic.Material);
            graphic.Material = material;
        }
    }

    private void RestoreMaterials()
    {
        if (_normalMaterials == null) return;
        foreach (UiGraphic graphic in Graphics)
            if (_normalMaterials.Remove(graphic, out Material? normal)) graphic.Material = normal;
        if (_normalMaterials.Count == 0) DisposableUtils.DisposePooledDict(ref _normalMaterials);
    }
}
