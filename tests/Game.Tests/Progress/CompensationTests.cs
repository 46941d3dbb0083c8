using Game.Tests.Factory;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Progress;

/// <summary>What players get for the mistakes of the makers.</summary>
public sealed class CompensationTests
{
    private const string Contents = """
        <AssetCompensationSpecific_v011201Everyone id="sorry" globalContentId="test/sorry">
          <rewards><RemoteConfigRewardKeyAndAmount rcRewardId="w1@diamond" rcRewardAmount="50"/></rewards>
        </AssetCompensationSpecific_v011201Everyone>
        """;

    private readonly string _folder = TestFolder.New();

    [Fact]
    public void Each_player_is_given_the_compensation_once()
    {
        // Whoever closes the game before they take it is asked again.
        using (WholeGame game = new(_folder, contents: Contents))
        {
            game.Until(static () => Shown != null);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, contents: Contents))
        {
            game.Until(static () => Shown != null);
            CompensationPopup popup = Shown!;
            popup.OnClaimPressed();
            popup.OnClaimPressed();
            Assert.Equal(50, WholeGame.Main.GetCurrency(Currency.Diamond));
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, contents: Contents)) Assert.Empty(PopupQueuer.Instance.Queueds);
    }

    private static CompensationPopup? Shown => PopupController.Top as CompensationPopup;
}
