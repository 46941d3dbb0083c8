using Engine;

namespace OstrelExtra.Composition;

/// <summary>Writes values into others whenever they change.</summary>
public sealed class ValueMatcherCSO : ComposedSO
{
    public List<Entry> entries = [];

    protected override bool DoHasPersistentData => false;

    public void MatchAll()
    {
        foreach (Entry entry in entries) entry.Match();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        FollowAll(true);
    }

    protected override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        FollowAll(false);
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        FollowAll(true);
    }

    protected override void DoStop()
    {
        base.DoStop();
        FollowAll(false);
    }

    private void FollowAll(bool follow)
    {
        foreach (Entry entry in entries) entry.Follow(follow);
    }

    public sealed class Entry
    {
        [Needed] public ValueCSO from = null!;

        /// <summary>A number or flag that can be set.</summary>
        public ValueCSO? to;

        internal void Follow(bool follow)
        {
            from.Follow(OnChanged, follow);
            if (follow) Match();
        }

        internal void Match()
        {
            if (to.OrNull() is VariableDoubleCSO number) number.SetCurrentValue(from.NumberValue);
            else if (to.OrNull() is VariableBoolCSO flag) flag.SetCurrentValue(from.NumberValue != 0);
        }

        private void OnChanged(ValueCSO changed) => Match();
    }
}
