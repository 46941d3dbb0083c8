using Engine;

namespace OstrelExtra.FormulaParse;

/// <summary>A slip in a formula would give a wrong number without a word.</summary>
public sealed class FormulasMakeSense : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredValue value in content.Values)
        {
            if (value.Has<FormulaTextAttribute>() && value.Value is string text && !FormulaParser.Parse(text).MainSection.IsValid)
                content.Complain(value.Owner, $"\"{text}\" is no formula");
        }
    }
}

/// <summary>The text is a formula.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FormulaTextAttribute : Attribute;
