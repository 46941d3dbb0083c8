/*
 * Checks that a player keeps the same ID, segment and random choices after a restart, by starting
 * the game twice on one folder.
 */
using Engine;

namespace Game.Tests.Library;

public class UserTests
{
    [Fact]
    public void A_player_always_lands_in_the_same_group()
    {
        string folder = TestFolder.New();
        (string, int, int) first, second;
        using (new GameRun(folder: folder)) first = Describe();
        using (new GameRun(folder: folder)) second = Describe();
        Assert.Equal(first, second);

        static (string, int, int) Describe()
        {
            User user = User.Current;
            Assert.Equal(user.Segment == 0 ? "Crown" : "Stars", user.Properties["segment"]);
            // One choice leaves only 0, so results start at 0.
            Assert.Equal(0, user.RandomChoice(1));
            return (user.ID, user.Segment, user.RandomChoice(1000));
        }
    }
}
