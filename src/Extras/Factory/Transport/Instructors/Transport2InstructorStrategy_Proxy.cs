using Engine;
using OstrelExtra.Composition;

namespace Brackwen.TransportFeature;

/// <summary>Hands over to another strategy as soon as its condition is met.</summary>
public sealed class Transport2InstructorStrategy_Proxy : Transport2InstructorStrategy
{
    public List<StrategyEntry> entries = [];

    [Needed] public Transport2InstructorStrategy defaultStrategy = null!;

    [Reset] private Transport2InstructorStrategy? _strategy;

    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM) =>
        (_strategy ?? defaultStrategy).CreateInstruction(instructor, operationVM, transporterVM);

    protected override void DoResume()
    {
        base.DoResume();
        foreach (StrategyEntry entry in entries) Listen(entry.IsActive, Choose);
        Choose();
    }

    private void Choose() => _strategy ??= entries.Find(static entry => entry.IsActive.Meets)?.OrderHandler;

    public sealed class StrategyEntry
    {
        [Needed] public Transport2InstructorStrategy strategy = null!;
        [Needed] public AConditionCSO isActive = null!;

        public Transport2InstructorStrategy OrderHandler => strategy;
        public AConditionCSO IsActive => isActive;
    }
}
