public sealed class Mission2DescriptorWorkshop : AMission2TypedDescriptor<Mission2OperatorWorkshop>
{
    protected override string? Describe(Mission2OperatorWorkshop counted, double target) =>
        counted.Type != Mission2OperatorWorkshop.Types.CompleteWorkshop ? null
        : Say("Mission/Complete Workshop Stage X", counted.ConstructionSiteStage.Index + 1);
}
