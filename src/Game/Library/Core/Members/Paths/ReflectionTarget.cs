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
        value = null;
        if (!from.TryFindMember(out EngineObject? thing, out string member)) return false;
        // An object's id also stands for the first of its components that has the member.
        EngineObject owner = (thing as SceneObject)?.Components.FirstOrDefault(Has) ?? thing;
        if (!Has(owner)) return from.Unknown($"a member of {owner.GetType().Name}", member, Members.Names(owner.GetType()));
        value = new(owner, member);
        return true;

        bool Has(EngineObject candidate) => ReflectionAddress.GetMemberInfo(candidate.GetType(), member, out _);
    }
}
