using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Engine;

namespace KZRA.Core.Reflection;

/// <summary>A value inside an object, a component or an asset, chosen by designers. In content files: <c>order.Data.Price</c>.</summary>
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

    public override string ToString() => $"{_target}.{_path}";

    static bool IFromText<ReflectionTarget>.TryRead(FieldText from, [MaybeNullWhen(false)] out ReflectionTarget value)
    {
        value = null;
        if (!from.TryFindSource(out EngineObject? source, out string path)) return false;
        string[] names = path.Split('.');
        EngineObject start = StartOf(source, names[0]);
        Type at = start.GetType();
        foreach (string name in names)
        {
            if (!ReflectionAddress.GetMemberInfo(at, name, out MemberInfo? member))
                return from.Unknown($"a member of {at.Name}", name, Members.Names(at));
            at = ReflectionUtils.GetMemberInfoReturnType(member) ?? typeof(void);
        }
        value = new(start, path);
        return true;
    }

    /// <summary>An object's id stands for its first component that has the member.</summary>
    private static EngineObject StartOf(EngineObject source, string member)
    {
        if (source is not SceneObject owner) return source;
        if (owner.Components.FirstOrDefault(Has) is { } component) return component;
        return Has(owner) ? owner : owner.Components[^1];

        bool Has(EngineObject thing) => ReflectionAddress.GetMemberInfo(thing.GetType(), member, out _);
    }
}
