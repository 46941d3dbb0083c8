using Engine;
using Game.Tests.Library;
using Interactable;
using KZRA.Core.MVC;

namespace Game.Tests.Content;

public class InteractableTests
{
    private enum Season { Summer, Winter }

    [Fact]
    public void References_take_only_their_own_type_and_tell_of_changes_alone()
    {
        using GameRun run = new();
        DynamicObjectReference<Season> season = new();
        List<object?> told = [];
        season.OnTargetObjectTChanged += changed => told.Add(changed.GetTargetObject_T());
        season.SetTargetObject_T(Season.Summer);
        season.SetTargetObject(Season.Winter);
        season.SetTargetObject(0);
        season.SetTargetObject(null);
        Assert.Equal([Season.Winter], told);
        Assert.Equal(2, Log.Lines.Count);
        DynamicObjectReference<string> name = new("Ada");
        name.SetTargetObject(null);
        name.SetTargetObject_T(null);
        name.SetTargetObject(null);
        Assert.Equal((null, 3), (name.GetTargetObject(), Log.Lines.Count));
    }

    [Fact]
    public void One_of_a_group_is_on()
    {
        List<DynamicToggleable<int>> items = [new(0), new(1), new(2)];
        ToggleableGroup<DynamicToggleable<int>> group = new(items);
        int changes = 0;
        group.OnToggleChanged += _ => changes++;
        Assert.Equal(("X..", 0), State());
        items[1].Interact();
        Assert.Equal((".X.", 1), State());
        items[1].Interact();
        Assert.Equal(("...", 1), State());
        items[1].Interact();
        Assert.Equal((".X.", 1), State());
        items[2].Interact();
        Assert.Equal(("..X", 2), State());
        group.Clean();
        items[0].Interact();
        Assert.Equal(("X.X", 2), State());

        (string, int) State() => (string.Concat(items.Select(item => item.IsOn ? 'X' : '.')), changes);
    }

    [Fact]
    public void Views_follow_what_they_show()
    {
        using OpenScene scene = new("""
            <Rect id="amount"><IDynamicNumberView id="number"/><UiLabel text="{number.Value_Int, on=dynamic}"/></Rect>
            <Rect id="lamp"><IDynamicBoolView_ActivateGameObjects normals="on" inverts="off"/></Rect>
            <Rect id="on"/><Rect id="off"/>
            <Rect id="seller"><IDynamicObjectReferenceView_GenericBinding view="sold"/></Rect>
            <Rect id="sold" size="99 99"><IDynamicInteractableView_RippleButton button="press"/><UiShape/><RippleButton id="press"/></Rect>
            """);
        DynamicNumber number = new(3.9);
        IDynamicNumberView view = scene.Get<IDynamicNumberView>("amount");
        view.Setup(number);
        Assert.Equal("3", scene.Get<UiLabel>("amount").Text);
        number.SetValue(7);
        Assert.Equal("7", scene.Get<UiLabel>("amount").Text);
        view.TearDown();
        number.SetValue(8);
        Assert.Equal("7", scene.Get<UiLabel>("amount").Text);

        DynamicBool lamp = new();
        scene.Get<IDynamicBoolView_ActivateGameObjects>("lamp").Setup(lamp);
        Assert.Equal((false, true), (scene["on"].Active, scene["off"].Active));
        lamp.SetValue(true);
        Assert.Equal((true, false), (scene["on"].Active, scene["off"].Active));

        int sales = 0;
        DynamicSelectable<string> plank = new("plank"), beam = new("beam");
        plank.OnInteracted += _ => sales++;
        DynamicObjectReference shown = new();
        scene.Get<View>("seller").SetupGeneric(shown);
        shown.SetTargetObject(plank);
        Press();
        plank.SetInteractable(false);
        Press();
        plank.SetInteractable(true);
        shown.SetTargetObject(beam);
        Press();
        shown.SetTargetObject(null);
        Assert.Equal((1, false), (sales, scene.Get<View>("sold").HasBeenSetup));

        void Press()
        {
            scene.Click("sold");
            scene.Wait(0.4);
        }
    }
}
