using Game.Tests.Factory;

namespace Game.Tests.Runtime;

/// <summary>Cactus Creek for somebody who plays it.</summary>
[Trait("Time", "long")]
public class CreekTests
{
    [Fact]
    public void The_creek_works_from_the_river_to_the_train()
    {
        using WholeGame game = new(earns: true);
        CreekPlayer player = new(game);
        player.Enter();
        player.Play(6 * 60);
        Assert.InRange(player.Diary.GetMinute("order paid"), 0, 3);
        Assert.InRange(player.Diary.GetMinute("goal orders-1"), 0, 3);
        Assert.Empty(WholeGame.Errors);
    }
}
