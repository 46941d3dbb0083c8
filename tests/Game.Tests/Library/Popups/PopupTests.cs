using Engine;
using Varrow;

namespace Game.Tests.Library;

public sealed class PopupTests : IDisposable
{
    private static readonly List<string> Told = [];

    private readonly OpenScene _scene;

    static PopupTests() => TypeCatalog.Add(typeof(PopupTests).Assembly);

    public PopupTests()
    {
        Told.Clear();
        _scene = new("""
            <Use template="@ui/frames#popup-layer" id="layer" popups.popups="second"><Add>
              <EscapePropagator responders="layer.popups"/>
              <Rect id="first" active="false" anchors="0 0 1 1"><FirstPopup/><UiScroll content="inner"/><Rect id="inner"/></Rect>
              <Rect id="last" active="false"><LastPopup isTopFrame="true"/></Rect>
              <Rect id="lasting" active="false"><LastPopup worldSwitchingPersistent="true"/></Rect>
            </Add></Use>
            """, """<Rect id="second"><SecondPopup/></Rect>""");
        new SceneObject("sounds").Add<SoundManager>();
    }

    private static PopupController Controller => PopupController.Instance!;

    private static string Stack => string.Join(' ', Controller.Container.Popups.Select(popup => popup.Name));

    private FirstPopup First => _scene.Get<FirstPopup>("first");

    private static float Music => SoundManager.Instance!.MusicVolumeFactor;

    public void Dispose() => _scene.Dispose();

    private static string Take()
    {
        string told = string.Join(", ", Told);
        Told.Clear();
        return told;
    }

    private void PressBack()
    {
        RawInput.KeyDown(Key.Escape);
        RawInput.KeyUp(Key.Escape);
        _scene.Wait(0.01);
    }

    [Fact]
    public void A_new_popup_takes_one_file_in_the_folder()
    {
        ContentFolder.Put("windows/shop/new.xml", """<Assets><Rect id="third"><FirstPopup/></Rect><Rect id="row"/></Assets>""");
        Assert.Equal(["third"], new PopupPrefabsContainer { folder = "windows" }.Popups.Select(popup => popup.Name));
        Assert.Contains(Assets.Find<PopupPrefabsContainer>("all-popups")!.Popups, popup => popup is SettingsPopup);
    }

    [Fact]
    public void One_popup_makes_room_for_another_and_comes_back()
    {
        List<double> showing = [];
        Controller.ValueChanged += (_, value) => showing.Add(value);
        Controller.Show(First);
        Assert.Equal((0.25f, 0.2f), (First.Transform.LocalScale.X, Music));
        _scene.Wait(0.5);
        Assert.Equal("first begins, first shown", Take());

        Controller.Show<SecondPopup>();
        _scene.Wait(0.1);
        PressBack();
        _scene.Wait(0.3);
        Assert.Equal("second begins, first paused, second shown", Take());
        Assert.False(First.Object.Active);
        PressBack();
        _scene.Wait(0.3);
        Assert.Equal("second goes, second gone, first resumed", Take());
        Assert.Equal((true, 1f, 0.2f), (First.Object.ActiveInScene, First.VisibleRatio, Music));

        _scene.Wait(0.2);
        PressBack();
        _scene.Wait(0.3);
        Assert.Equal("first goes, first gone", Take());
        Assert.Equal((0, 1f), (Controller.GetValue(0), Music));
        Assert.Equal([1, 1, 1, 0], showing);
    }

    [Fact]
    public void A_popup_answers_once_it_looks_complete_but_not_to_the_second_tap_of_whoever_opened_it()
    {
        Controller.Show<SecondPopup>();
        Assert.Equal([true, false], Blocking());
        Controller.Container.Current!.Dismiss(false, 0);
        _scene.Wait(0.5);

        _scene.Press("layer");
        _scene.Lift();
        Controller.Show<SecondPopup>();
        Assert.Equal([true, true, true, false], Blocking().Concat(Blocking()));

        bool[] Blocking() => [.. new[] { 0.05, 0.1 }.Select(seconds =>
        {
            _scene.Wait(seconds);
            return BlockUIStatics.IsInvisibleBlocking;
        })];
    }

    [Fact]
    public void A_rehearsed_popup_is_neither_seen_nor_heard()
    {
        Controller.Rehearse(Controller.PopupPrefabs[0]);
        Assert.Equal("second begins with an example, second gone", Take());
        Assert.Equal((0, 1f), (Controller.Container.PopupCount, Music));
        Assert.False(Controller.GetInChildren<SecondPopup>(includeInactive: true)!.Object.Active);

        Controller.Show<SecondPopup>();
        _scene.Wait(0.5);
        Controller.Rehearse(Controller.PopupPrefabs[0]);
        Assert.Equal("second begins, second shown", Take());

        // One that is copied whenever it opens.
        ContentFolder.Put("windows/letter.xml", """<Rect id="letter"><FirstPopup/></Rect>""");
        Controller.Rehearse(Assets.Load<FirstPopup>("windows/letter")!);
        _scene.Wait(0.01);
        Assert.Equal("first begins, first gone", Take());
        Assert.DoesNotContain(Controller.Transform.Children, child => child.Name.StartsWith("letter"));
    }

    [Fact]
    public void Whatever_goes_below_others_does_not_come_back()
    {
        Controller.Show(First);
        _scene.Wait(0.5);
        // As a button does that closes its popup and opens the next.
        First.Dismiss(true);
        Controller.Show<SecondPopup>();
        _scene.Wait(0.5);
        Assert.Equal("second (Prefab Instance)", Stack);

        Controller.Show(First);
        _scene.Wait(0.5);
        Controller.Container.Popups[0].Dismiss(true);
        Assert.Equal("first", Stack);
        PressBack();
        _scene.Wait(0.5);
        Assert.Equal((0, 1f), (Controller.Container.PopupCount, Music));
    }

    [Fact]
    public void A_popup_that_is_free_again_before_it_is_hidden_stays()
    {
        Controller.Show(First);
        _scene.Wait(0.5);
        Take();
        Controller.Show<SecondPopup>(animated: false);
        Controller.Container.Current!.Dismiss(false, 0);
        _scene.Wait(0.2);
        Assert.Equal((true, 1f, false), (First.Object.ActiveInScene, First.VisibleRatio, First.IsPaused));
        Assert.Equal("second begins, second gone, first is free, second goes", Take());
    }

    [Fact]
    public void A_wish_to_close_waits_until_the_popup_can_be_seen()
    {
        Controller.Show(First);
        First.RequestDismiss();
        _scene.Wait(0.24);
        Assert.Equal("first begins", Take());
        _scene.Wait(0.3);
        Assert.Equal("first shown, first goes, first gone", Take());

        Controller.Show(First);
        _scene.Wait(0.1);
        First.Dismiss(false, 0);
        Assert.Equal("first begins, first shown, first gone, first goes", Take());
    }

    [Fact]
    public void A_popup_that_is_shown_already_is_copied_for_one_time()
    {
        Controller.Show(First);
        _scene.Wait(0.5);
        Controller.Show(First);
        _scene.Wait(0.5);
        Popup copy = Controller.Container.Current!;
        Assert.Equal("first first (Instance)", Stack);
        copy.Dismiss(true);
        _scene.Wait(0.3);
        Assert.Equal((true, "first"), (copy.IsDestroyed, Stack));
    }

    [Fact]
    public void A_popup_that_may_not_come_leaves_no_trace()
    {
        Controller.Show(_scene.Get<LastPopup>("last"));
        _scene.Wait(0.5);
        int before = Controller.Transform.Children.Count;
        Controller.Show(First);
        Controller.Show(Assets.Load<SecondPopup>("test#second")!);
        _scene.Wait(0.1);
        Assert.Equal(("last", before), (Stack, Controller.Transform.Children.Count));
        Assert.True(First.Get<UiScroll>()!.Enabled);
        Assert.Equal(2, Log.Lines.Count(line => line.Text.Contains("Cannot push on top popup")));
    }

    [Fact]
    public void What_scrolls_holds_still_until_its_popup_is_there_though_the_one_below_was_still_coming()
    {
        Controller.Show<SecondPopup>();
        _scene.Wait(0.05);
        Controller.Show(First);
        _scene.Wait(0.05);
        Assert.False(First.Get<UiScroll>()!.Enabled);
        _scene.Wait(0.5);
        Assert.True(First.Get<UiScroll>()!.Enabled);
    }

    [Fact]
    public void A_popup_goes_though_its_layer_is_switched_off_meanwhile()
    {
        Controller.Show(First);
        _scene.Wait(0.5);
        First.Dismiss(true);
        _scene.Wait(0.05);
        _scene["layer"].Active = false;
        _scene.Wait(0.5);
        _scene["layer"].Active = true;
        _scene.Wait(0.5);
        Assert.Equal(0, Controller.Container.PopupCount);
    }

    [Fact]
    public void All_can_go_at_once_and_whatever_is_destroyed_is_silent()
    {
        LastPopup lasting = _scene.Get<LastPopup>("lasting");
        Controller.Show(First);
        Controller.Show(lasting, pauseCurrent: false);
        Controller.Show<SecondPopup>(pauseCurrent: false);
        _scene.Wait(0.5);
        Controller.Container.DismissAllPopups();
        Assert.Equal((0, false, true), (Controller.Container.PopupCount, First.Object.Active, lasting.Object.ActiveInScene));
        Assert.Equal(0.2f, Music);
        lasting.Object.DestroyNow();
        Assert.Equal(1, Music);
    }

    public abstract class TestPopup(string name) : Popup
    {
        private void Tell(string what) => Told.Add($"{name} {what}");

        protected override void OnBeginShow(object? data, bool animated) => Tell(data == null ? "begins" : $"begins with {data}");
        protected override void OnShown() => Tell("shown");
        protected override void OnPaused() => Tell("paused");
        protected override void OnResumed() => Tell("resumed");
        protected override void OnResumedActive() => Tell("is free");
        protected override void OnBeginDismiss(bool animated, float duration) => Tell("goes");
        protected override void OnDismissed() => Tell("gone");
    }

    public sealed class FirstPopup() : TestPopup("first");

    public sealed class SecondPopup() : TestPopup("second")
    {
        protected override object Example => "an example";
    }

    public sealed class LastPopup() : TestPopup("last");
}
