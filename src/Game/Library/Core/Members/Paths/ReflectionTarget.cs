using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core.Reflection;

/// <summary>A value inside an object, a component or an asset, chosen by designers. In content files: <c>amount.Text</c>.</summary>
public sealed class ReflectionTarget : IFromText<ReflectionTarget>
{
    [Authored] private EngineObject? _target;
    [Authored] private string _path = "";

    private ReflectionChain? _chain;

    private ReflectionTarget() { }

    public ReflectionTarget(EngineObject target, string path) => (_target, _path) = (target, path);

    public EngineObject? Target => _target;

    public ReflectionChain Chain => _chain ??= ReflectionChain.GetOrCreate(_target, _path);

    public object? Value
    {
        get => Chain.GetFinalValue(_target);
        set => Chain.SetFinalValue(_target, value);
    }

    static bool IFromText<ReflectionTarget>.TryRead(FieldText from, [MaybeNullWhen(false)] out ReflectionTarget value)
    {
        value = from.TryFindMember(out MemberOf found) ? new(found.Thing, found.Name) : null;
        return value != null;
    }
}
