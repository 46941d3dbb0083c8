using Brackwen;
using Engine;

namespace Game.Tests.Runtime;

public class BroadcastTests
{
    private interface INews : IBroadcastData;

    private readonly record struct Number(int Value) : INews;

    private class Letter(string text) : IBroadcastData
    {
        public override string ToString() => text;
    }

    private sealed class LoveLetter() : Letter("love");

    [Fact]
    public void Messages_reach_all_who_listen_to_a_kind_of_them()
    {
        using GameRun run = new();
        BroadcastService service = new();
        List<string> heard = [];
        service.Register<IBroadcastData>(data => heard.Add($"all {data}"));
        service.Register<Letter>(letter => heard.Add($"letter {letter}"));
        service.Register<INews>(news => heard.Add($"news {((Number)news).Value}"));
        service.Register<Number>(Twice);
        service.Register<Number>(Twice);

        service.Broadcast(new Number(1));
        Assert.Equal(["all Number { Value = 1 }", "news 1", "number 1", "number 1"], heard.Order());
        heard.Clear();
        service.Broadcast<Letter>(new LoveLetter());
        Assert.Equal(["all love", "letter love"], heard.Order());
        heard.Clear();

        service.Unregister<Number>(Twice);
        service.Unregister<LoveLetter>(_ => { });
        service.Broadcast<IBroadcastData>(new Number(2));
        Assert.Equal(["all Number { Value = 2 }", "news 2", "number 2"], heard.Order());
        Assert.Throws<ArgumentNullException>(() => service.Broadcast<Letter>(null!));

        void Twice(Number number) => heard.Add($"number {number.Value}");
    }

    [Fact]
    public void Listeners_may_come_and_go_while_they_are_told()
    {
        using GameRun run = new();
        BroadcastService service = new();
        List<string> heard = [];
        service.Register<Number>(Leaving);
        service.Register<Number>(Staying);
        service.Broadcast(new Number(1));
        Assert.Equal(["leaving 1", "staying 1"], heard);
        service.Broadcast(new Number(2));
        Assert.Equal(["staying 2", "late 2"], heard.Skip(2));

        void Leaving(Number number)
        {
            heard.Add($"leaving {number.Value}");
            service.Unregister<Number>(Leaving);
            service.Register<Number>(n => heard.Add($"late {n.Value}"));
        }

        void Staying(Number number) => heard.Add($"staying {number.Value}");
    }
}
