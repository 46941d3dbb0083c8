namespace Engine.Tests.Markup;

public class TemplateTests : MarkupFixture
{
    private class Newborn : SceneComponent
    {
        /// <summary>
        /// Static, so it counts over all instances, and a test has to set it to 0 before the step
        /// it measures.
        /// </summary>
        public static int Created;

        protected internal override void OnCreated() => Created++;
    }

    [Fact]
    public void A_copy_is_wired_to_itself()
    {
        UiButton template = Load<UiButton>("""
            <Rect id="button" active="false"><UiButton click="label.text = 'pressed'"/><Newborn/>
              <Rect id="label"><UiLabel text="fresh"/></Rect></Rect>
            """, "button");
        // Set to 0 only after the load, so that the 1 expected at the end comes from the copy
        // alone.
        Newborn.Created = 0;
        UiButton copy = template.Clone();
        // The copy takes over active="false" from its template. Once it is active, its label is
        // found without includeInactive, while the template's still needs the flag.
        copy.Object.Active = true;
        copy.Click.Invoke();
        Assert.Equal("pressed", copy.GetInChildren<UiLabel>()!.Text);
        // If the copied click still pointed at the template's label, this text would have become
        // "pressed".
        Assert.Equal("fresh", template.GetInChildren<UiLabel>(includeInactive: true)!.Text);
        Assert.Equal(1, Newborn.Created);
    }

    [Fact]
    public void A_rectangle_with_an_inset_fills_its_parent_until_a_copy_has_a_size()
    {
        SceneObject page = Load<SceneObject>("""
            <Assets>
              <Rect id="face" inset="8"/>
              <Rect id="page" size="300 100"><Use template="face" id="whole"/><Use template="face" id="part" anchors="0 0.5" size="40 20"/></Rect>
            </Assets>
            """, "page");
        // The first child keeps the inset of 8 on each side: 300 - 16 = 284 and 100 - 16 = 84. The
        // second gives its own anchors and size, and the inset no longer counts.
        Assert.Equal([new(284, 84), new(40, 20)], page.Transform.Children.Select(static child => ((UiRect)child).Size));
    }

    [Fact]
    public void A_wired_method_can_have_more_that_is_optional()
    {
        // The click goes through the id of the object, "card", to a method of its SaleView, and
        // passes one argument only.
        SaleView order = Load<SaleView>("<Rect id=\"card\"><SaleView/><UiButton click=\"card.Rate(4)\"/></Rect>", "card");
        order.Get<UiButton>()!.Click.Invoke();
        Assert.Equal(4, order.Accepted);
    }

    [Fact]
    public void A_used_template_is_changed_by_its_ids()
    {
        // Changes pass through two levels here: "double" uses "price", and "gold" uses "double".
        // Ids from both levels stay open to "gold", which sets words.text from the first and
        // second.size from a part that "double" added.
        SceneObject page = Load<SceneObject>("""
            <Assets>
              <Rect id="price" size="300 50">
                <SaleView id="own"/>
                <Rect id="title" name="heading"><UiLabel id="words" text="{own.OrderProductName}"/></Rect>
                <Rect id="icons"><UiImage id="first"/></Rect>
                <Rect id="badge"><UiButton click="words.text = 'hit'"/></Rect>
                <Rect id="hint"/>
              </Rect>
              <Use template="price" id="double" title.size="10 20"><Add at="icons"><Rect id="second"/></Add></Use>
              <Rect id="page">
                <SaleView id="shop"/>
                <Use template="double" id="gold" size="400 56" words.text="Gold" badge.active="false" second.size="7 7">
                  <Add at="icons"><Rect id="coin" size="48 48"><UiButton click="gold.words.text = 'bought'"/></Rect></Add>
                  <Add><UiGroup/></Add>
                  <Remove at="hint"/>
                </Use>
                <UiScroll id="scroll" content="gold.second" viewport="coin"/>
              </Rect>
            </Assets>
            """, "page");
        SceneObject gold = page.Find("gold")!;
        Assert.Equal(new Vector2(400, 56), gold.UiRect!.SizeDelta);
        // The name attribute wins over the id, so "title" appears as "heading". "hint" is missing
        // because of the Remove, and SaleView and UiGroup are components, not children.
        Assert.Equal(["heading", "icons", "badge"], gold.Transform.Children.Select(c => c.Object.Name));
        // Set by "double" and not mentioned by "gold", so it has to survive the second use.
        Assert.Equal(new Vector2(10, 20), gold.Find("heading")!.UiRect!.SizeDelta);
        Assert.False(gold.Find("badge")!.Active);
        // Additions line up in the order of the levels: "second" from "double", then "coin" from
        // "gold".
        Assert.Equal(["second", "coin"], gold.Find("icons")!.Transform.Children.Select(c => c.Object.Name));
        // An Add without "at" puts its content on the root of the copy.
        Assert.NotNull(gold.Get<UiGroup>());
        // The text replaces the template's binding.
        Assert.Null(gold.GetInChildren<Binder>(includeInactive: true));

        // The scroll stands outside the copy. It reaches "second" through the id of the use, but
        // "coin", written in the page itself, without a prefix.
        UiScroll scroll = page.Get<UiScroll>()!;
        Assert.Equal((gold.Find("icons/second"), gold.Find("icons/coin")), (scroll.Content!.Object, scroll.Viewport.Object));
        UiLabel words = gold.GetInChildren<UiLabel>(includeInactive: true)!;
        // This click is written in the template with the bare id "words", and must act on the
        // label of this copy.
        gold.Find("badge")!.Get<UiButton>()!.Click.Invoke();
        Assert.Equal("hit", words.Text);
        // This one is written in the page and goes by "gold.words" to the same label.
        gold.Find("icons/coin")!.Get<UiButton>()!.Click.Invoke();
        Assert.Equal("bought", words.Text);
    }

    [Fact]
    public void The_id_of_an_object_also_changes_its_components()
    {
        // "title" is the id of an object, yet title.text has to reach the label on it, just as
        // title.size reaches its rectangle. "outer" then sets the same text again through the
        // label's own id.
        SceneObject page = Load<SceneObject>("""
            <Assets>
              <Rect id="row"><Rect id="title"><UiShape/><UiLabel id="words"><text>plain</text></UiLabel></Rect></Rect>
              <Use template="row" id="inner" title.text="inner" title.size="3 4"/>
              <Use template="inner" id="outer" words.text="outer"/>
              <Rect id="label"><UiLabel/></Rect>
              <Rect id="page"><SaleView id="order"/><Use template="row"/><Use template="inner"/><Use template="outer"/>
                <Use template="outer" title.text="{order.Amount, as=String}"/><Use template="label" text="own"/></Rect>
            </Assets>
            """, "page");
        // The fourth text is bound to an order that was never set up, so it is empty, not "inner"
        // or "outer".
        Assert.Equal(["plain", "inner", "outer", "", "own"], page.GetAllInChildren<UiLabel>(includeInactive: true).Select(l => l.Text));
        Assert.Equal("Text", page.GetInChildren<Binder>(includeInactive: true)!.member);
        // Child 1 is the use of "inner": the SaleView before it is a component and takes no place
        // among the children.
        Assert.Equal(new Vector2(3, 4), page.Transform.Children[1].Object.Find("title")!.UiRect!.SizeDelta);
    }

    [Fact]
    public void Copied_models_take_changes_at_their_joints()
    {
        Model foreman = Load<Model>("""
            <Assets>
              <Model id="worker"><Joint name="body"><Box id="coat" color="#000000"/><Joint name="arm"><Box/></Joint></Joint></Model>
              <Use template="worker" id="foreman" scale="2" coat.color="#FF0000"><Add at="body/arm"><Ball radius="3"/></Add></Use>
            </Assets>
            """, "foreman");
        Model.Joint body = (Model.Joint)foreman.Shapes[0];
        Assert.Equal(("foreman", 2f, Color.Red), (foreman.Name, foreman.Scale, body.Shapes[0].Color));
        // Shape 0 of the body is the coat and shape 1 the arm. Within the arm, shape 0 is its own
        // box and shape 1 the added ball.
        Assert.Equal(3, ((Model.Ball)((Model.Joint)body.Shapes[1]).Shapes[1]).Radius);
        // Takes the worker from the same text again: the red coat of the foreman must not have
        // been written into it.
        Assert.Equal(Color.Black, ((Model.Joint)Assets.Load<Model>("test#worker")!.Shapes[0]).Shapes[0].Color);
    }

    [Fact]
    public void A_binding_of_the_active_flag_sits_where_it_can_be_read()
    {
        SceneObject page = Load<SceneObject>("""
            <Rect id="page"><SaleView id="order"/><Rect id="gift" active="{order.Next}" position="{order.Amount}"/></Rect>
            """, "page");
        // The binder sits on the page and only targets "gift". On "gift" itself it would be
        // switched off together with the object it is meant to switch on again.
        Assert.Equal(("Active", page.Find("gift")), (page.Get<Binder>()!.member, page.Get<Binder>()!.target));
        // The position has no such need, so its binder stays on "gift" and targets the rectangle
        // there.
        Assert.Equal(("AnchoredPosition", page.Find("gift")!.UiRect),
            (page.Find("gift")!.Get<Binder>()!.member, page.Find("gift")!.Get<Binder>()!.target));
    }

    [Fact]
    public void Bindings_reach_methods_and_plain_braces_stay()
    {
        // Works on a clone, so the bindings must read the order of the copy, the only one that
        // gets data.
        SaleView view = Load<SaleView>("""
            <Rect id="card"><SaleView id="order"/><NumberFormatter SetValue_Double="{order.TotalValue}" target="amount.text">
                <defaultFormatEntry toSecuredDouble="true" format="+{0:0.#}"/></NumberFormatter>
              <Rect id="amount"><UiLabel/></Rect>
              <Rect><UiLabel text="{0:0.#}"/></Rect><Rect><UiLabel text="{a} of {b}"/></Rect><Rect><UiLabel text="{}{name}"/></Rect>
              <Rect><UiLabel text="{order.Next.Amount, on=name, as=String, format='x{0}, {{ok}}', else='none'}"/></Rect></Rect>
            """, "order").Clone();
        view.Setup(new() { TotalValue = 2.54, Next = new() { Amount = 3 } });
        // 2.54 with the format +{0:0.#} gives "+2.5". Braces that name no known id stay as text, a
        // leading {} is dropped and keeps what follows from being a binding, and doubled braces in
        // a format come out single.
        Assert.Equal(["+2.5", "{0:0.#}", "{a} of {b}", "{name}", "x3, {ok}"], view.Object.GetAllInChildren<UiLabel>().Select(l => l.Text));
        Binder last = view.Object.GetAllInChildren<Binder>()[^1];
        Assert.Equal(2, last.changes);
    }

    [Fact]
    public void References_lead_to_joints_and_around_files()
    {
        // Must be in place before the load, because the page refers to it. The two files form a
        // ring: the state set leads to the clip "walk", and an event of that clip leads back to
        // the state set.
        ContentFolder.Put("other.xml", "<StateSet><State clip=\"@test#walk\"/></StateSet>");
        UiToggle toggle = Load<UiToggle>("""
            <Assets>
              <Rect id="page"><UiToggle id="toggle" mark="worker.body/arm" changed="worker.states = @other; worker.active = $value"/>
                <Object id="worker"><SceneModel model="@models/figures#worker"/><StateAnimator/></Object></Rect>
              <Clip id="walk"><Event call="Step" thing="@other"/></Clip>
            </Assets>
            """, "toggle");
        SceneObject worker = toggle.Object.Find("worker")!;
        // "worker.body/arm" goes from an id to a joint of the worker's model, which is not written
        // as an object in this text.
        Assert.Same(worker.Find("body/arm"), toggle.Mark);
        // One call runs both assignments. The animator has no states before it, and $value stands
        // for the false passed here.
        toggle.Changed.Invoke(false);
        StateSet states = worker.Get<StateAnimator>()!.States!;
        // Going once around the ring must end at the same instance, not at a second copy of the
        // file.
        Assert.Same(states, states.States[0].Clip!.Events[0].Thing);
        Assert.False(worker.Active);
    }

    [Fact]
    public void Copies_of_copies_reach_joints_and_their_own_roots()
    {
        // Four steps build on each other: "figure", "guard", "page", "night". The root of a
        // template can be changed by its own id, as figure.active does, and "left.body/head"
        // reaches a joint two copies deep.
        SceneObject page = Load<SceneObject>("""
            <Assets>
              <Object id="figure" active="false"><SceneModel model="@models/figures#worker"/></Object>
              <Use template="figure" id="guard" figure.active="true"/>
              <Object id="page"><Use template="guard" id="left"><Add at="body/arm"><Object id="lamp"/></Add></Use></Object>
              <Use template="page" id="night"><Add at="left.body/head"><Object id="cap"/></Add></Use>
            </Assets>
            """, "night");
        SceneObject left = page.Find("left")!;
        Assert.True(left.Active);
        // Checks the parents as well, since the lamp comes from "page" and the cap from "night",
        // and both must hang on joints of the same final copy.
        Assert.Equal(["arm/lamp", "head/cap"],
            new[] { "body/arm/lamp", "body/head/cap" }.Select(left.Find).Select(o => $"{o!.Parent!.Name}/{o.Name}"));
    }
}
