using Engine;
using KZRA.Core;
using KZRA.Core.MVC;

namespace Game.Tests.Library;

public sealed class ViewTests : IDisposable
{
    private readonly GameRun _run = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _run.Dispose();

    private sealed class Order
    {
        public Order? Next;
    }

    private sealed class SaleView : View<Order>
    {
        public List<string>? Heard;
        public Action<SaleView>? Acts;

        private void Tell(string what) => Heard?.Add($"{Name} {what}{(Data == null ? " nothing" : "")}");

        protected override void _BindData(object? data)
        {
            base._BindData(data);
            Tell("binds");
        }

        protected override void _UnbindData()
        {
            Tell("unbinds");
            base._UnbindData();
        }

        protected override void OnSetup()
        {
            Tell("sets up");
            Acts?.Invoke(this);
        }

        protected override void OnTeardown()
        {
            Tell("tears down");
            Acts?.Invoke(this);
        }
    }

    private SaleView NewView(string name)
    {
        SaleView view = new SceneObject(name).Add<SaleView>();
        view.Heard = _heard;
        return view;
    }

    private static IEnumerable<string> Errors =>
        Log.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text.Split("</color> ")[^1]);

    private string[] Told()
    {
        string[] told = [.. _heard];
        _heard.Clear();
        return told;
    }

    [Fact]
    public void Setting_up_again_tears_down_first()
    {
        SaleView view = NewView("order"), next = NewView("next");
        view.chains = new() { chains = [new() { dataPath = "Data.Next", target = next }] };
        view.OnViewSetup += _ => _heard.Add("is set up");
        view.OnViewTeardown += _ => _heard.Add("goes");
        view.DataChanged += (_, mask, _) => _heard.Add($"changed {mask}");
        view.TearDown();
        view.Setup(new() { Next = new() });
        Assert.Equal(
            ["order binds", "order sets up", "next binds", "next sets up", "is set up", "changed -1"], Told());

        view.SetupGeneric(new Order());
        Assert.Equal(
            ["goes", "next tears down", "next unbinds", "order tears down", "order unbinds",
             "order binds", "order sets up", "next binds nothing", "next sets up nothing", "is set up", "changed -1"], Told());

        view.TearDown();
        Assert.Equal((false, false, null), (view.HasBeenSetup, view.HasValidData, view.Data));
        Assert.Empty(Errors);
    }

    /// <summary>Whatever it listens to would keep it, and call it for ever.</summary>
    [Fact]
    public void A_view_that_is_destroyed_is_torn_down()
    {
        SaleView view = NewView("order");
        view.Setup(new());
        Told();
        view.Object.DestroyNow();
        Assert.Equal(["order tears down", "order unbinds"], Told());
    }

    [Fact]
    public void A_change_reaches_listeners_by_its_bits_and_runs_only_the_chains_that_ask_for_it()
    {
        SaleView view = NewView("order"), still = NewView("still"), moving = NewView("moving"), gone = NewView("gone");
        view.chains = new()
        {
            chains =
            [
                new() { dataPath = "Data", target = still },
                new() { dataPath = "Data", target = moving, refreshFlag = 2 },
                new() { dataPath = "Data.Next", target = gone, refreshFlag = 2, mode = ViewChain.Modes.SkipIfNull },
            ],
        };
        List<int> masks = [];
        FlagTriggerAction? once = null;
        once = (trigger, mask) =>
        {
            masks.Add(mask);
            trigger.RegisterTriggerAction(once!, false);
        };
        IFlagTrigger flags = view;
        flags.RegisterTriggerAction(once, true);
        flags.RegisterTriggerAction((_, mask) => masks.Add(mask), true);
        view.TriggerChanged("time");
        view.Setup(new());
        Told();
        view.TriggerChanged_Dynamic();
        Assert.Equal(["moving tears down", "moving unbinds", "moving binds", "moving sets up"], Told());
        view.TriggerChanged("list");
        view.TriggerChanged("unknown");
        Assert.Empty(Told());
        Assert.Equal([8, 8, -1, 2, 4, 0], masks);
    }

    [Fact]
    public void A_view_refuses_to_be_set_up_within_its_own_set_up()
    {
        SaleView view = NewView("order");
        Order first = new();
        view.Acts = v => v.Setup(new());
        view.Setup(first);
        Assert.Same(first, view.Data);
        view.TearDown();
        Assert.Equal(
            ["order (SaleView) is setting up. Possible loop detected.", "order (SaleView) is tearing down. Can not setup at this time."],
            Errors);

        view.chains = new() { chains = [new() { target = view }] };
        view.Acts = null;
        view.Setup(first);
        Assert.Equal("Infinite loop at order (SaleView) ->  -> order (SaleView)", Errors.Last());
    }

    [Fact]
    public void A_failure_does_not_lock_the_view()
    {
        SaleView view = NewView("order");
        view.Acts = _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => view.Setup(new()));
        view.Acts = null;
        view.Setup(new());
        view.Acts = _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(view.TearDown);
        view.Acts = null;
        view.Setup(new());
        Assert.True(view.HasBeenSetup);
        Assert.Equal(2, Errors.Count());
    }

    [Fact]
    public void Data_of_another_type_counts_as_none()
    {
        SaleView view = NewView("order");
        view.SetupGeneric("log");
        Assert.Equal((true, false, null), (view.HasBeenSetup, view.HasValidData, view.Data));
        Assert.Equal($"log must be of type {typeof(Order)}", Assert.Single(Errors));
        view.SetupGeneric(null);
        Assert.True(view.HasValidData);
    }
}
