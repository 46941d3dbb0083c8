using System.Reflection;
using Engine;

/// <summary>A choice among things of any kind, for developers: one option for each of them.</summary>
public sealed class DebugPanel_DropdownHelperTool : SceneComponent
{
    [Needed] public UiDropdown dropdown = null!;

    private object[] _objects = [];

    /// <summary>Replaces the objects on offer. The same position stays chosen, or the last one if there are fewer now.</summary>
    public void SetData<T>(IEnumerable<T> objects, Func<T, string> label) where T : notnull
    {
        T[] all = [.. objects];
        _objects = [.. all];
        dropdown.Close();
        dropdown.Options.Clear();
        dropdown.Options.AddRange(all.Select(label));
        dropdown.SetQuietly(dropdown.Value);
    }

    /// <summary>All values that are still in use, by their names.</summary>
    public void SetData<T>() where T : struct, Enum =>
        SetData(Enum.GetValues<T>().Where(static value => !IsEnumObsolete(value)), static value => $"{value}");

    public T? GetSelectedObject<T>() => _objects.ElementAtOrDefault(dropdown.Value) is T chosen ? chosen : default;

    public static bool IsEnumObsolete(Enum value) => value.GetType().GetField($"{value}")?.IsDefined(typeof(ObsoleteAttribute)) == true;
}
