using Engine;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Leads values of contents into the economy's parameters, and parameters into values.</summary>
public sealed class ValueBindingCSO : ComposedSO
{
    public List<Entry_ToVarrow> entries = [];
    public List<Entry_FromVarrow> entries2 = [];

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (Entry_ToVarrow entry in entries) entry.Setup();
        foreach (Entry_FromVarrow entry in entries2) entry.Setup();
    }

    /// <summary>What is loaded tells nobody.</summary>
    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        foreach (Entry_ToVarrow entry in entries) entry.Refresh();
        foreach (Entry_FromVarrow entry in entries2) entry.Refresh();
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (Entry_ToVarrow entry in entries) entry.TearDown();
        foreach (Entry_FromVarrow entry in entries2) entry.TearDown();
    }

    public sealed class Entry_ToVarrow
    {
        /// <summary>Names the value in descriptions of the parameter.</summary>
        public string label = "";

        [Needed] public ValueCSO value = null!;

        /// <summary>
        /// One made of several takes the value as one more of them; one that stands for another, as that one; any other is set to it.
        /// </summary>
        public ParameterSelector targetParameter = new();

        /// <summary>The parameter that is kept equal to the value.</summary>
        private Parameter? _copy;

        internal void Setup()
        {
            if (targetParameter.Value is not { } target)
            {
                Log.Error($"Missing parameter {targetParameter.Container} -> {targetParameter.key}");
                return;
            }
            _copy = target as Parameter ?? new($"{label}_CSO_{value}", value.NumberValue);
            (target as BridgeParameter)?.Connect(_copy);
            (target as AbstractEvaluator)?.Add(_copy);
            value.Follow(Refresh);
            Refresh();
        }

        internal void TearDown()
        {
            if (_copy == null) return;
            value.Follow(Refresh, false);
            if (targetParameter.Value is BridgeParameter bridge && bridge.Source == _copy) bridge.Disconnect();
            (targetParameter.Value as AbstractEvaluator)?.Remove(_copy);
            _copy = null;
        }

        internal void Refresh() => _copy?.Value = value.NumberValue;
    }

    public sealed class Entry_FromVarrow
    {
        public ParameterSelector fromParameter = new();

        [Needed] public VariableDoubleCSO toValue = null!;

        internal void Setup()
        {
            if (fromParameter.Value is not { } source)
            {
                Log.Error($"Missing parameter {fromParameter.Container} -> {fromParameter.key}");
                return;
            }
            source.Follow(Refresh);
            Refresh();
        }

        internal void Refresh()
        {
            if (fromParameter.Value is { } source) toValue.SetCurrentValue(source.Value);
        }

        internal void TearDown() => fromParameter.Value.Follow(Refresh, false);
    }
}
