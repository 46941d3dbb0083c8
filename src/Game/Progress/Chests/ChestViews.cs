using Engine;
using KZRA.Core.MVC;
using SupervisorV2.Views;
using Varrow;

/// <summary>How many chests of a kind the player has.</summary>
public sealed class ChestCSOView : View<ChestCSO>
{
    public int UnopenedCount => Data?.UnopenedCount ?? 0;

    public int UnqueuedCount => Data?.UnqueuedCount ?? 0;

    public bool HasUnopenedCount => UnopenedCount > 0;

    public bool HasUnqueuedCount => UnqueuedCount > 0;

    protected override void Follow(ChestCSO data) => Listen(data.OnCountChanged, TriggerChanged_Dynamic);
}

public sealed class ChestVisualConfigCSOView : View<ChestVisualConfigCSO>
{
    public string? DisplayName => Data?.DisplayName;

    public string? Contents => Data?.Contents;

    public string? About => Data?.About;

    public Sprite? RewardIcon => Data?.RewardIcon;
}

/// <summary>Something that was in a chest.</summary>
public sealed class ChestRewardView : LifeCycleView<ChestReward>
{
    public RewardValueView? rewardValueView;

    /// <summary>One of them is seen: for things, then for managers' cards as they are rare. A view of a manager on it gets whose cards they are.</summary>
    public List<SceneObject> looks = [];

    /// <summary>Lies on things that are a piece of a plan.</summary>
    public BlueprintPieceView? piece;

    /// <summary>0 for things, from 1 on the rarity of the manager whose cards they are.</summary>
    public static int LookOf(RewardValue reward) => reward.Supervisor?.MetaModule is { } who ? 1 + (int)who.CardType : 0;

    protected override void DoOnSetup()
    {
        rewardValueView?.Setup(Data!.reward);
        int shown = LookOf(Data!.reward);
        for (int i = 0; i < looks.Count; i++)
        {
            looks[i].Active = i == shown;
            if (i == shown && Data.reward.Supervisor is { } whose) looks[i].GetInChildren<SupervisorView_v2>(includeInactive: true)?.Setup(whose);
        }
        if (piece == null) return;
        piece.Object.Active = Data.reward is { Type: RewardType.BlueprintPiece, Blueprint: not null };
        if (piece.Object.Active) piece.Setup(new(Data.reward.Blueprint!, Data.reward.BlueprintPieceIndex));
    }

    protected override void DoOnTearDown()
    {
        rewardValueView?.TearDown();
        piece?.TearDown();
        foreach (SceneObject look in looks) look.GetInChildren<SupervisorView_v2>(includeInactive: true)?.TearDown();
    }
}

/// <summary>How likely somebody of a kind is in a season's chest.</summary>
public sealed class CardProbabilityView : View<ChestRewardGeneratorCSO_Newpass.ManagerProbability>
{
    public string? DisplayName => Data?.Name;

    public Sprite? Icon => Data?.Icon;

    public string Percentage => $"{Data?.probability}%";
}
