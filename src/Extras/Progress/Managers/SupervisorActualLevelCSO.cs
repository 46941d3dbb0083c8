/*
 * Reads the supervisor's actual level afresh at each request and reports a change whenever that
 * level changes, so nothing is stored here that could grow stale.
 */
using Engine;
using OstrelExtra.Composition;

namespace SupervisorV2;

/// <summary>The level of a manager, for formulas and conditions.</summary>
public sealed class SupervisorActualLevelCSO : ValueCSO
{
    [Needed] public Supervisor supervisor = null!;

    public override object GenericValue => NumberValue;

    public override double NumberValue => supervisor.GrowthModule.ActualLevel.Value;

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(supervisor.GrowthModule.ActualLevel, InvokeValueChanged);
    }
}
