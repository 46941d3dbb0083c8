namespace Engine;

/// <summary>What a content file says about one bound field, such as <c>{order.Amount, as=String, format='x{0}'}</c>.</summary>
public sealed class Binding
{
    /// <summary>The mask of whoever wants to hear of every change.</summary>
    public const int EveryChange = -1;

    public static IBindingMaker? Maker { get; set; }

    public required MemberOf Target { get; init; }
    public required EngineObject Source { get; init; }

    /// <summary>From the source's data on; empty for the data itself.</summary>
    public required string Path { get; init; }

    /// <summary>The field is read again after changes that share a bit with this.</summary>
    public int Changes { get; init; } = EveryChange;

    public string? Converter { get; init; }

    /// <summary>Takes the converted value at <c>{0}</c>. With <c>~</c> in front it is the key of a translation.</summary>
    public string? Format { get; init; }

    /// <summary>Written where the path leads to nothing.</summary>
    public object? Else { get; init; }
}
