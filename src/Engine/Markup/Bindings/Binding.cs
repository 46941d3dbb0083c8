namespace Engine;

/// <summary>What a content file says about one bound field, such as <c>{order.Amount, as=String, format='x{0}'}</c>.</summary>
public sealed class Binding
{
    internal Binding(MemberOf target, EngineObject source, string path) => (Target, Source, Path) = (target, source, path);

    /// <summary>What the game brings to make bindings work; set it once for the process.</summary>
    public static IBindingMaker? Maker { get; set; }

    public MemberOf Target { get; }
    public EngineObject Source { get; }

    /// <summary>The way from the source's data to the value; empty for the data itself.</summary>
    public string Path { get; }

    /// <summary>The field is read again after changes that share a bit with this; −1 means every change.</summary>
    public int Changes { get; internal set; } = -1;

    public string? Converter { get; internal set; }

    /// <summary>Takes the converted value at <c>{0}</c>. With <c>~</c> in front it is the key of a translation.</summary>
    public string? Format { get; internal set; }

    /// <summary>Written where the path leads to nothing.</summary>
    public object? Else { get; internal set; }
}
