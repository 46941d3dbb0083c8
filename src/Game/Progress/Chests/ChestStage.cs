using Engine;
using KZRA.Core;

/// <summary>The place where chests are opened: its light takes the colour of what comes out, and whoever got cards is glad.</summary>
public sealed class ChestStage : SceneComponent
{
    private const float ShineTime = 0.3f, GuestScale = 0.8f;

    [Needed] public Transform eye = null!;

    /// <summary>
    /// How high the eye stands while a chest is closed, so that cards have room above it, and while somebody cheers: the button then
    /// stands below their feet.
    /// </summary>
    public float heightForChest = 7.2f, heightForCards = 10.6f, heightForGuests = 8.6f;

    public SceneSprite? light, beams;

    /// <summary>The colours for each look that <see cref="ChestRewardView.LookOf"/> knows.</summary>
    public List<Color> lightColors = [], beamColors = [];

    /// <summary>The places of the managers whose cards were found.</summary>
    public List<Transform> places = [];

    public StateSet? cheering;
    public SceneObject? confetti;

    /// <summary>Stands there when nobody came, and looks as the one that was opened.</summary>
    public SceneObject? emptyChest;

    public void LookUp(bool up, bool atOnce = false) => MoveEye(up ? heightForCards : heightForChest, atOnce);

    private void MoveEye(float height, bool atOnce = false)
    {
        Vector3 place = eye.LocalPosition with { Y = height };
        Tweens.Kill(eye);
        if (atOnce) eye.LocalPosition = place;
        else eye.TweenLocalMove(place, ShineTime).Ease(Ease.InOutQuad).Link(Object);
    }

    /// <param name="look">What comes out: see <see cref="ChestRewardView.LookOf"/>.</param>
    public void Shine(int look)
    {
        Turn(light, lightColors[look]);
        Turn(beams, beamColors[look]);
    }

    public void Cheer(IEnumerable<Supervisor> guests, Model? chest = null)
    {
        Clear();
        Shine(0);
        MoveEye(heightForGuests);
        confetti?.Active = true;
        Model[] models = [.. guests.Select(static guest => (guest.DisplayModule.FullBodyIcon as ModelSprite)?.Model).OfType<Model>()];
        bool anyCame = false;
        // The first place is in the middle: two stand on both sides of it.
        foreach ((Transform place, Model model) in places.Skip(models.Length == 2 && places.Count > 2 ? 1 : 0).Zip(models))
        {
            anyCame = true;
            SceneObject guest = new("guest", place.Object);
            guest.Transform.LocalScale = Vector3.One * GuestScale;
            SceneObject figure = new("figure", guest);
            figure.Add<SceneModel>().Model = model;
            StateAnimator moves = figure.Add<StateAnimator>();
            moves.StartAt = GameRandom.Value;
            moves.States = cheering;
        }
        if (chest != null && emptyChest?.GetInChildren<SceneModel>(includeInactive: true) is { } left) left.Model = chest;
        emptyChest?.Active = !anyCame;
    }

    public void Clear()
    {
        confetti?.Active = false;
        emptyChest?.Active = false;
        foreach (Transform place in places) place.ClearChildren(immediate: true);
    }

    private void Turn(SceneSprite? sprite, Color color)
    {
        if (sprite == null) return;
        Tweens.Kill(sprite);
        Tween.Value(() => sprite.Color, value => sprite.Color = value, color, ShineTime).Link(Object).Id(sprite);
    }
}
