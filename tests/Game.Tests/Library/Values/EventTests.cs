using Engine;
using Varrow;

namespace Game.Tests.Library;

public class EventTests
{
    private readonly List<string> _calls = [];

    private PriorityEventDispatcher<EventType, object?, EventTypeComparer>.Handler Handler(string name, Action? act = null) => (_, data) =>
    {
        _calls.Add(name + data);
        act?.Invoke();
    };

    private string Dispatch(object? data = null)
    {
        _calls.Clear();
        EventDispatcher.Instance.Dispatch(EventType.GoldChanged, data);
        return string.Join(' ', _calls);
    }

    [Theory]
    [InlineData("a0 b5 c1", "a c b")]
    [InlineData("a0 b0 c0", "c b a")]
    [InlineData("a0 b5 c5 d0 e3", "d a e b c")]
    public void Listeners_are_called_by_priority(string listeners, string order)
    {
        using GameRun run = new();
        foreach (string listener in listeners.Split(' '))
            EventDispatcher.Instance.AddListener(EventType.GoldChanged, Handler(listener[..1]), listener[1] - '0');
        Assert.Equal(order, Dispatch());
    }

    [Fact]
    public void A_listener_counts_once_and_may_leave_during_a_call()
    {
        using GameRun run = new();
        EventDispatcher events = EventDispatcher.Instance;
        var late = Handler("late");
        var other = Handler("other");
        PriorityEventDispatcher<EventType, object?, EventTypeComparer>.Handler first = null!;
        first = Handler("first", () =>
        {
            events.RemoveListener(EventType.GoldChanged, first);
            events.RemoveListener(EventType.GoldChanged, other);
            events.AddListener(EventType.GoldChanged, late, 9);
        });
        events.AddListener(EventType.GoldChanged, first, 0);
        events.AddListener(EventType.GoldChanged, first, 10);
        events.AddListener(EventType.DiamondChanged, first, 0);
        events.AddListener(EventType.GoldChanged, other, 5);
        Assert.Contains("already added", Assert.Single(Log.Lines).Text);
        Assert.Equal("first1 other1", Dispatch(1));
        Assert.Equal("late", Dispatch());
        events.Paused = true;
        Assert.Equal("", Dispatch());
    }

    [Fact]
    public void A_scene_wires_events_while_it_is_on()
    {
        using GameRun run = new();
        SceneObject target = new("target");
        EventListener listener = new SceneObject("listener").Add<EventListener>();
        listener.Enabled = false;
        listener.eventType = EventType.GoldChanged;
        listener.handler.Wire(new(target, nameof(SceneObject.Name), CallArgument.Fixed, "called"));
        Dispatch();
        Assert.Equal("target", target.Name);
        listener.Enabled = true;
        Dispatch();
        Assert.Equal("called", target.Name);
    }

    [Fact]
    public void A_purchase_waits_for_its_handler_and_is_granted_once()
    {
        EventQueue<string> purchases = new();
        List<string> granted = [];
        foreach (string item in (string[])["a", "b", "c"]) purchases.Queue(item);
        Assert.Throws<InvalidOperationException>(() => purchases.Handler = item =>
        {
            if (item == "b") throw new InvalidOperationException();
            granted.Add(item);
        });
        purchases.Handler = granted.Add;
        purchases.Queue("d");
        Assert.Equal(["a", "b", "c", "d"], granted);
    }

    [Fact]
    public void Sorted_lists_stay_sorted()
    {
        PriorityList<int> rising = new();
        PriorityLinkedList<int> falling = new();
        Random random = new(1);
        for (int i = 0; i < 100; i++)
        {
            int number = random.Next(200);
            rising.Add(number);
            falling.Add(number);
        }
        Assert.True(rising.CheckConsistent() && falling.Consistent());
        Assert.Equal(rising, falling.Reverse());
    }
}
