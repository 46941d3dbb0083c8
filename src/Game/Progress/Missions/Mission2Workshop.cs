using Engine;

/// <summary>Asks for a stage of the workshop's site.</summary>
public sealed class Mission2OperatorWorkshop : AMission2MirroringOperator
{
    public enum Types { CompleteWorkshop = 0 }

    public Types type;
    [Needed] public ConstructionSiteStage constructionSiteStage = null!;

    public Types Type => type;
    public ConstructionSiteStage ConstructionSiteStage => constructionSiteStage;

    public override double GetCurrentValue() => type == Types.CompleteWorkshop && constructionSiteStage.IsCompleted ? 1 : 0;

    protected override void Listen() => Listen(constructionSiteStage.OnComplete, UpdateValueAsTargetValue);
}
