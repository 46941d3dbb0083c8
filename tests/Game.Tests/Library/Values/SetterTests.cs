using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Core.Reflection;
using Node = KZRA.Core.Reflection.ComboBoolSetter.ElementLogical;
using Truths = KZRA.Core.Reflection.ComboBoolSetter.ElementAccessing;

namespace Game.Tests.Library;

/// <summary>Setters as content files wire them.</summary>
public sealed class SetterTests : IDisposable
{
    private const string Content = """
        <Scene id="test">
          <Object id="order"><TestFlagTrigger/><Lamp id="paid"/></Object>
          <Rect id="amount"><UiLabel text="3"/></Rect>
          <Object id="screen">
            <ComboBoolSetter listeners="order 2">
              <elements><Element valueProvider="paid"/><Element target="amount.Text"/></elements>
              <sets>
                <Set setValue="ready.Bind($value)" bindersInvertValue="waiting"><logical self="Y0; Y1"/></Set>
              </sets>
            </ComboBoolSetter>
            <Counter id="early" setOnEnable="false" listeners="order 6"/>
            <Counter id="late" setOnEnable="false" lateSet="true" listeners="order 6"/>
          </Object>
          <Object id="ready"><Lamp/></Object>
          <Object id="waiting"><Lamp/></Object>
        </Scene>
        """;

    private readonly GameRun _run = new();
    private readonly Scene _scene;

    public SetterTests()
    {
        TypeCatalog.Add(typeof(SetterTests).Assembly);
        _scene = OpenScene.Load(Content);
    }

    [Fact]
    public void Many_changes_in_a_frame_make_one_late_write()
    {
        _run.Frame(0.1);
        (Counter early, Counter late) = (Counters[0], Counters[1]);
        Assert.Equal((1, 1), (early.Sets, late.Sets));

        foreach (int change in new[] { 2, 4, 6, 8 }) Order.TriggerFlag(change);
        Assert.Equal((4, 1), (early.Sets, late.Sets));
        _run.Frame(0.1);
        _run.Frame(0.1);
        Assert.Equal((4, 2), (early.Sets, late.Sets));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_change_that_was_missed_counts_at_the_next_enabling(bool heardBefore)
    {
        Counter late = Counters[1];
        late.Enabled = false;
        late.Enabled = true;
        Assert.Equal(1, late.Sets);

        if (heardBefore) Order.TriggerFlag(2);
        late.Enabled = false;
        if (!heardBefore) Order.TriggerFlag(2);
        _run.Frame(0.1);
        Assert.Equal(1, late.Sets);
        late.Enabled = true;
        _run.Frame(0.1);
        Assert.Equal(2, late.Sets);
    }

    [Fact]
    public void A_late_write_that_fails_stops_no_other_and_is_tried_again()
    {
        (Counter failing, Counter other) = (Counters[0], Counters[1]);
        failing.lateSet = failing.Fails = true;
        for (int frame = 0; frame < 2; frame++)
        {
            Order.TriggerFlag(2);
            _run.Frame(0.1);
        }
        Assert.Equal((3, 3), (failing.Sets, other.Sets));
        Assert.Equal(2, Log.Lines.Count(line => line.Text == "[Counter] Exception at screen (Counter)"));
        Assert.Null(ReflectionWrapper.ReflectionContext);
    }

    [Fact]
    public void Results_and_their_opposites_follow_the_truths()
    {
        (Lamp paid, Lamp ready, Lamp waiting) = (Find<Lamp>("order"), Find<Lamp>("ready"), Find<Lamp>("waiting"));
        UiLabel amount = Find<UiLabel>("amount");
        Assert.Equal((true, false), (ready.isLit, waiting.isLit));
        amount.Text = "none";
        Order.TriggerFlag(2);
        Assert.Equal((false, true), (ready.isLit, waiting.isLit));
        paid.isLit = true;
        Order.TriggerFlag(2);
        Assert.Equal((true, false), (ready.isLit, waiting.isLit));
    }

    [Fact]
    public void Truths_are_combined_in_a_tree()
    {
        ComboBoolSetter combo = new() { elements = [Truth(true), Truth(false), Truth(false)] };
        combo.elements[2].flip = true;
        Node yes = new() { self = [Truths.Y0] }, no = new() { self = [Truths.Y1] };

        Assert.True(combo.CalculateBool(Truths.Y0 | Truths.N1 | Truths.Y2));
        Assert.False(combo.CalculateBool(Truths.Y0 | Truths.Y1));
        Assert.False(combo.CalculateBool(default(Truths)));
        Assert.Equal((false, true), (combo.CalculateBool(Truths.Y5), combo.CalculateBool(Truths.N5)));

        Assert.True(Combine(LogicOperator.OR, [], no, yes));
        Assert.False(Combine(LogicOperator.AND, [], yes, yes));
        Assert.False(Combine(LogicOperator.AND, [Truths.Y0], yes, no));
        Assert.False(Combine(LogicOperator.XOR, [Truths.Y0], yes, no));
        Assert.True(Combine(LogicOperator.AND, [Truths.Y0], yes, yes));

        bool Combine(LogicOperator by, List<Truths> self, params List<Node> subs)
        {
            bool result = combo.CalculateBool(new Node { self = self, subLogic = by, subs = subs });
            bool flipped = combo.CalculateBool(new Node { self = self, subLogic = by, subs = subs, flip = true });
            Assert.NotEqual(result, flipped);
            return result;
        }

        static ComboBoolSetter.Element Truth(bool value) => new() { valueProvider = new Lamp { isLit = value } };
    }

    [Theory]
    [InlineData(0.5, true)]
    [InlineData(0, false)]
    [InlineData(null, false)]
    [InlineData(true, true)]
    [InlineData("2", true)]
    [InlineData("two", false)]
    public void Any_number_above_zero_is_true(object? value, bool truth)
    {
        Holder holder = new() { value = value };
        Assert.Equal(truth, new ComboBoolSetter.Element { target = new(holder, "value") }.GetBoolValue());
    }

    [Theory]
    [InlineData("pressed")]
    [InlineData("slid")]
    [InlineData("Opened")]
    [InlineData("OnFilled")]
    [InlineData("Level")]
    public void Any_event_at_the_end_of_a_path_is_heard(string path)
    {
        Holder holder = new();
        ReflectionListener listener = new() { target = new(holder, path) };
        int heard = 0;
        listener.OnHeard += _ => heard++;
        listener.Listen();
        listener.Listen();
        holder.RaiseAll();
        Assert.Equal(1, heard);
        listener.UnListen();
        holder.RaiseAll();
        Assert.Equal(1, heard);
    }

    [Fact]
    public void Only_events_can_be_heard()
    {
        new ReflectionListener { target = new(new Holder { Name = "box" }, "value") }.Listen();
        Assert.Contains(Log.Lines, line => line.Text == "[ReflectionListener] Cant listen to box (Holder).value");
    }

    private TestFlagTrigger Order => Find<TestFlagTrigger>("order");

    private List<Counter> Counters => [.. _scene.Roots.Single(root => root.Name == "screen").Components.OfType<Counter>()];

    private T Find<T>(string name) where T : class => _scene.Roots.Single(root => root.Name == name).Get<T>()!;

    public sealed class Holder : AuthoredAsset
    {
        public DesignerEvent pressed = new();
        public DesignerEvent<float, int> slid = new();
        [NotAuthored] public object? value;

        public event Action<string>? Opened;

        public CallbackList<int> OnFilled { get; set; } = new();

        public BasicNumber Level { get; } = new();

        public void RaiseAll()
        {
            pressed.Invoke();
            slid.Invoke(0.5f, 1);
            Opened?.Invoke("lid");
            OnFilled.Invoke(3);
            Level.SetValue(4);
        }
    }

    public sealed class Lamp : SceneComponent, IValueProvider<bool>, IBinder<bool>
    {
        public bool isLit;

        public bool GetValue() => isLit;
        public void Bind(bool value) => isLit = value;
    }

    public sealed class Counter : ISetterMono
    {
        [NotAuthored] public int Sets;
        [NotAuthored] public bool Fails;

        protected override void DoSetAll()
        {
            Sets++;
            if (Fails) throw new InvalidOperationException("out of ink");
        }
    }

    public void Dispose() => _run.Dispose();
}
