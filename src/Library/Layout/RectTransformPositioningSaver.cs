using System.Globalization;
using Engine;

/// <summary>Remembers on the device where the player has put something.</summary>
public sealed class RectTransformPositioningSaver : SceneComponent
{
    [Needed] public UiRect target = null!;

    /// <summary>Loads when it comes and saves when it goes.</summary>
    public bool saveLoadOnEnability;

    public string savePrefsKey = "";
    public Features saveFeatures;
    public List<Template> templates = [];

    // In the order in which they are stored, with their names there.
    private static readonly (Features Feature, string Key, Func<UiRect, Vector3> Read, Action<UiRect, Vector3> Write)[] Known =
    [
        (Features.Position, "P", static rect => rect.Position, static (rect, value) => rect.Position = value),
        (Features.LocalPosition, "LP", static rect => rect.LocalPosition, static (rect, value) => rect.LocalPosition = value),
        (Features.LocalRotation, "LR", static rect => rect.LocalEulerAngles, static (rect, value) => rect.LocalEulerAngles = value),
        (Features.LocalScale, "LS", static rect => rect.LocalScale, static (rect, value) => rect.LocalScale = value),
        (Features.AnchorMin, "Ami", static rect => rect.AnchorMin, static (rect, value) => rect.AnchorMin = (Vector2)value),
        (Features.AnchorMax, "Ama", static rect => rect.AnchorMax, static (rect, value) => rect.AnchorMax = (Vector2)value),
        (Features.AnchoredPosition, "AP", static rect => rect.AnchoredPosition, static (rect, value) => rect.AnchoredPosition = (Vector2)value),
        (Features.SizeDelta, "Sz", static rect => rect.SizeDelta, static (rect, value) => rect.SizeDelta = (Vector2)value),
        (Features.Pivot, "Pv", static rect => rect.Pivot, static (rect, value) => rect.Pivot = (Vector2)value),
    ];

    [Flags]
    public enum Features
    {
        Position = 1,
        LocalPosition = 2,
        LocalRotation = 4,
        LocalScale = 8,
        AnchorMin = 16,
        AnchorMax = 32,
        AnchoredPosition = 64,
        SizeDelta = 128,
        Pivot = 256,
    }

    private bool HasKey => !string.IsNullOrWhiteSpace(savePrefsKey);

    public void SaveToPrefs()
    {
        if (!HasKey) return;
        Preferences.SetText(savePrefsKey, string.Join('#', Known.Where(known => saveFeatures.HasFlag(known.Feature)).Select(known =>
        {
            Vector3 value = known.Read(target);
            return string.Create(CultureInfo.InvariantCulture, $"{known.Key}:{value.X};{value.Y};{value.Z}");
        })));
    }

    /// <summary>What can't be read changes nothing.</summary>
    public void LoadFromPrefs()
    {
        if (!HasKey) return;
        foreach (string entry in Preferences.GetText(savePrefsKey).Split('#'))
        {
            if (entry.Split(':') is not [string key, string text]) continue;
            string[] numbers = text.Split(';');
            if (numbers.Length == 3 && Read(numbers[0]) is { } x && Read(numbers[1]) is { } y && Read(numbers[2]) is { } z)
                Array.Find(Known, known => known.Key == key).Write?.Invoke(target, new(x, y, z));
        }

        static float? Read(string number) =>
            float.TryParse(number, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value) ? value : null;
    }

    public void ClearPrefs() => Preferences.Delete(savePrefsKey);

    public void SetAsTemplate0()
    {
        foreach (FeatureValue value in templates[0].values) Array.Find(Known, known => known.Feature == value.feature).Write?.Invoke(target, value.value);
    }

    protected override void OnEnabled()
    {
        if (saveLoadOnEnability) LoadFromPrefs();
    }

    protected override void OnDisabled()
    {
        if (saveLoadOnEnability) SaveToPrefs();
    }

    public sealed class Template
    {
        [Body] public List<FeatureValue> values = [];
    }

    public sealed class FeatureValue
    {
        public Features feature;
        public Vector3 value;
    }
}
