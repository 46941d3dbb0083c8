using Engine;
using Game.Tests.Library;
using OstrelExtra;
using OstrelExtra.MonoAnim;

namespace Game.Tests.Live;

/// <summary>The offer to watch a video.</summary>
public class OfferTests
{
    public sealed class Popup : SceneComponent, WatchAdsGroup.IReceiver
    {
        public string Heard { get; private set; } = "";

        public void OnWatchAdsGroupEvent(WatchAdsGroup group, WatchAdsGroup.Event evt) => Heard += $"{evt} ";
    }

    private static OpenScene Open(string settings, out WatchAdsGroup group, out Popup popup)
    {
        TypeCatalog.Add(typeof(OfferTests).Assembly);
        OpenScene scene = new($"""
            <Rect id="popup">
              <Popup/>
              <Rect id="offer">
                <WatchAdsGroup autoSend="true" watchAdsBtn="watch" noThanksBtn="decline" watchTimerGroup="time"
                  watchTimerProgressImg="left" watchTimerProgressCounter="seconds" {settings}/>
                <Rect id="watch"><Pulser/></Rect>
                <Rect id="decline"/>
                <Rect id="time"><UiImage id="left"/><UiLabel/><TextSetter id="seconds" replaceTemplate="{"{0:0.0}"}"/></Rect>
              </Rect>
            </Rect>
            """);
        (group, popup) = (scene.Get<WatchAdsGroup>("offer"), scene.Get<Popup>("popup"));
        return scene;
    }

    [Fact]
    public void An_offer_ends_when_its_time_is_over()
    {
        using OpenScene scene = Open("""hasWatchTimer="true" watchTimer="4" noThanksDelay="1" """, out WatchAdsGroup group, out Popup popup);
        Assert.False(scene["decline"].Active);
        scene.Wait(1);
        Assert.True(scene["decline"].Active);
        group.PauseTimer();
        scene.Wait(3);
        Assert.Equal(("3.0", 0.75f), (scene.Get<UiLabel>("time").Text, MathF.Round(scene.Get<UiImage>("time").FillAmount, 2)));
        group.ResumeTimer();
        scene.Wait(2.9);
        Assert.Equal("", popup.Heard);
        scene.Wait(0.2);
        Assert.Equal(("TimerOver ", "0.0"), (popup.Heard, scene.Get<UiLabel>("time").Text));
        scene.Wait(5);
        Assert.Equal("TimerOver ", popup.Heard);
    }

    [Fact]
    public void Nothing_can_be_pressed_while_the_offer_comes_or_goes()
    {
        using OpenScene scene = Open("""noThanksDelay="1" """, out WatchAdsGroup group, out Popup popup);
        Transform watch = scene["watch"].Transform;
        bool isGone = false, isBack = false;
        group.AnimateHide(() => isGone = true);
        group.OnWatchAdsPressed();
        scene.Wait(0.5);
        Assert.Equal((true, false), (isGone, group.Object.Active));

        group.AnimateShow(() => isBack = true);
        group.OnWatchAdsPressed();
        scene.Wait(0.4);
        Assert.Equal((false, false), (isBack, scene.Get<Pulser>("watch").Enabled));
        scene.Wait(0.1);
        group.OnWatchAdsPressed();
        group.OnNoThanksPressed();
        Assert.Equal((true, "PressAds PressNoThanks "), (isBack, popup.Heard));

        // It beats around its own size.
        scene.Wait(0.4);
        Assert.InRange(watch.LocalScale.X, 1.1f, 1.16f);
        scene.Get<Pulser>("watch").TurnOff();
        Assert.Equal(Vector3.One, watch.LocalScale);
    }

    [Fact]
    public void An_offer_that_is_still_going_comes_back_whole()
    {
        using OpenScene scene = Open("""noThanksDelay="0.1" """, out WatchAdsGroup group, out Popup popup);
        scene.Wait(0.2);
        group.AnimateHide();
        scene.Wait(0.1);
        group.AnimateShow();
        scene.Wait(0.5);
        Transform decline = scene["decline"].Transform;
        Assert.Equal((true, true, Vector3.One), (group.Object.Active, decline.Object.Active, decline.LocalScale));

        group.AnimateShow();
        scene.Wait(0.1);
        group.AnimateHide();
        scene.Wait(0.4);
        group.OnWatchAdsPressed();
        Assert.Equal("", popup.Heard);
    }

    [Fact]
    public void An_offer_without_time_ends_before_one_can_decline()
    {
        using OpenScene scene = Open("""hasWatchTimer="true" watchTimer="0" noThanksDelay="1" """, out _, out Popup popup);
        scene.Wait(2);
        Assert.Equal(("TimerOver ", false), (popup.Heard, scene["decline"].Active));
    }
}
