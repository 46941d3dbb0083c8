/*
 * Finds the key's value through the calling setter, converts it to the target member's type and
 * writes it; a missing entry or an ArgumentException is logged, so DoSet goes on to the next
 * entry.
 */
using Engine;
using OstrelExtra.DataArchitecture;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace Pellmark.Variant;

/// <summary>Which value goes where: <c>UI__Popup__BGColor frame.face</c>. A text is the key of a translation.</summary>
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
            object? value = entry.GetValue();
            // Here key is the value's text, not the field; it is translated only for a string
            // member, otherwise converted.
            target?.SetValue(value is string key && type == typeof(string) ? T._(key) : MemberAccess.ConvertImplicitly(value, type));
        }
        catch (ArgumentException exception)
        {
            Log.Error($"VariantSetter {setter.Name}: {key} does not fit: {exception.Message}", setter);
        }
    }
}
