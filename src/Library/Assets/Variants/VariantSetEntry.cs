using Engine;
using OstrelExtra.DataArchitecture;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace Pellmark.Variant;

/// <summary>Which value goes where: <c>UI__Popup__BGColor frame.face</c>.</summary>
public sealed class VariantSetEntry
{
    public string key = "";
    public SingleReflectionTarget? target;

    internal void Set(VariantSetter setter)
    {
        if (setter.GetCurrentEntry(key) is not { } entry)
        {
            Log.Error($"VariantSetter {setter.Name}: {key} entry null", setter);
            return;
        }
        try
        {
            Type? type = MemberAccess.GetMemberInfoSetType(target?.MemberInfo);
            target?.SetValue(MemberAccess.ConvertImplicitly(entry.GetValue(), type));
        }
        catch (ArgumentException exception)
        {
            Log.Error($"VariantSetter {setter.Name}: {key} does not fit: {exception.Message}", setter);
        }
    }
}
