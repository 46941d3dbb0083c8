using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>How far a condition has come: "3/10". Empty while there is nothing to compare.</summary>
public sealed class ValueConditionStringCSO : StringCSO
{
    /// <summary>The present number goes to {0}, the wanted one to {1}.</summary>
    public string template = "{0}/{1}";

    [Needed] public ValueCondition valueCondition = null!;

    public override string Value =>
        valueCondition.Valid ? AComposedStringCSO.Fill(template, valueCondition.CurrentValue, valueCondition.Value) : "";

    protected override void DoBegin()
    {
        base.DoBegin();
        valueCondition.Setup();
        Listen(valueCondition.Changed, InvokeValueChanged);
    }

    protected override void DoStop()
    {
        base.DoStop();
        valueCondition.TearDown();
    }
}
