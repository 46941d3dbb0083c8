using KZRA.Core;

namespace OstrelExtra;

/// <summary>The field depends on the value of another member.</summary>
public abstract class AConditionAttribute(string path, object? cond) : InspectorAttribute
{
    public readonly string property = path;
    public readonly object? condition = cond;
    public bool invert, hasFlag, listContains;

    public override bool IsDefaultAttribute() => true;
}

/// <summary>Can be written only while the condition holds.</summary>
public sealed class EnableIfAttribute(string path, object? cond) : AConditionAttribute(path, cond);

/// <summary>Is shown only while the condition holds.</summary>
public sealed class ShowIfAttribute(string path, object? cond) : AConditionAttribute(path, cond);
