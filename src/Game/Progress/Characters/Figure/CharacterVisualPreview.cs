using System.Collections;
using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace CharacterXItem;

/// <summary>Shows a character live in the midst of a screen. A finger turns it, and it springs back.</summary>
public sealed class CharacterVisualPreview : View<ICharacterXItem>, IDrag, IDragEnd
{
    /// <summary>Out of sight of everything else.</summary>
    private static readonly Vector3 SpawnPosition = new(9000, 0, -9000);

    /// <summary>From where things fly onto the body: from what lies below the mirror.</summary>
    private static readonly Vector3 Wardrobe = new(0, -600, 0);

    private const float DegreesAcrossScreen = 720, SpringBackTime = 0.5f, FlyTime = 0.35f;

    [Needed] public CharacterVisualPreviewRenderer previewPrefab = null!;

    /// <summary>Shows what is put on while it flies.</summary>
    public UiImage? flying;

    public CharacterVisualPreviewRenderer? VisualPreview { get; private set; }

    public Sprite? PreviewTexture => VisualPreview?.PreviewTexture;

    /// <param name="drag">In pixels.</param>
    public void DragRotate(Vector2 drag) => VisualPreview?.Rotate(drag.X / Screen.Width * DegreesAcrossScreen);

    void IDrag.OnDrag(PointerEvent e) => DragRotate(e.Delta);

    void IDragEnd.OnDragEnd(PointerEvent e) => VisualPreview?.SpringBack(SpringBackTime);

    protected override void OnEnabled() => VisualPreview.OrNull()?.Object.Active = true;

    /// <summary>The figure is not drawn while another screen hides this one.</summary>
    protected override void OnDisabled() => VisualPreview.OrNull()?.Object.Active = false;

    protected override void Follow(ICharacterXItem data)
    {
        VisualPreview = previewPrefab.Clone();
        VisualPreview.Transform.Position = SpawnPosition;
        VisualPreview.Show(data);
        Listen(VisualPreview.OnPutOn, Fly);
        EndWith(() =>
        {
            if (VisualPreview.Exists()) VisualPreview.Object.DestroyNow();
            VisualPreview = null;
        });
    }

    private void Fly(EquipmentItem item)
    {
        if (flying == null || item.TargetSlot == EquipmentSlotType.Companion) return;
        flying.Sprite = item.Config.VisualConfig.Icon;
        flying.Object.Active = true;
        flying.Transform.LocalPosition = Wardrobe;
        flying.Transform.TweenLocalMove(Vector3.Zero, FlyTime).Ease(Ease.InQuad).Link(flying.Object).OnCompleted(() => flying.Object.Active = false);
    }
}

/// <summary>The place where a character stands while a screen shows it.</summary>
public sealed class CharacterVisualPreviewRenderer : SceneComponent
{
    [Needed] public SceneCamera camera = null!;
    [Needed] public CharacterXItemVisual visual = null!;

    /// <summary>Turns with the player's finger.</summary>
    [Needed] public Transform rotateRoot = null!;

    /// <summary>The size of the picture, in units of the interface.</summary>
    public Vector2 size = new(670, 838);

    /// <inheritdoc cref="ModelSprite.Light"/>
    public float light = 65;

    private const float AdmireTime = 1.6f;

    private CameraPicture? _picture;
    private EquipmentItem[]? _worn;
    private float _turn;

    /// <summary>Told when it can be seen.</summary>
    public CallbackList<EquipmentItem> OnPutOn { get; set; } = new();

    public Sprite? PreviewTexture { get; private set; }

    public void Show(ICharacterXItem character)
    {
        visual.Setup(character);
        Vector2 pixels = size * Math.Min(Screen.Scale, 1);
        camera.Target = _picture = new(visual.Object, (int)pixels.X, (int)pixels.Y) { Light = light };
        PreviewTexture = new(_picture.Picture);
    }

    /// <param name="angle">To the right.</param>
    public void Rotate(float angle)
    {
        Tweens.Kill(this);
        Turn(_turn - angle);
    }

    public void SpringBack(float seconds) => Tween.Value(() => _turn, Turn, 0, seconds).Ease(Ease.OutBack).Link(Object).Id(this);

    protected override void OnEnabled()
    {
        StartRoutine(MakeFaces());
        foreach (BaseEquipmentItemSpawner spawner in visual.equipmentSpawners) this.Listen(spawner.SpawnedEvent, Refresh);
        Refresh();
    }

    protected override void OnDestroyed() => _picture?.DestroyNow();

    private void Turn(float angle)
    {
        rotateRoot.Rotation = Quaternion.Euler(0, angle - _turn, 0) * rotateRoot.Rotation;
        _turn = angle;
    }

    /// <summary>Dresses the figure, which looks at what is new, also if it was put on elsewhere.</summary>
    private void Refresh()
    {
        if (visual.Data is not { } character) return;
        EquipmentItem[] worn = [.. character.Equipments.GetEquippedItems()];
        if (_worn == null || worn.AsSpan().SequenceEqual(_worn))
        {
            visual.PlayUsualAnim();
        }
        else
        {
            visual.PlayAnim("admire");
            this.Delay(AdmireTime, visual.PlayUsualAnim);
            foreach (EquipmentItem item in worn.Except(_worn)) OnPutOn.Invoke(item);
        }
        _worn = worn;
    }

    private IEnumerator MakeFaces()
    {
        while (true)
        {
            yield return Wait.Seconds(GameRandom.Range(2f, 5f));
            if (visual.Avatar is not { } avatar) continue;
            bool isHappy = GameRandom.Value < 0.5f;
            avatar.face.Model = isHappy ? avatar.happyFace : avatar.blinkingFace;
            yield return Wait.Seconds(isHappy ? GameRandom.Range(1f, 3f) : GameRandom.Range(0.2f, 0.3f));
            if (avatar.Exists()) avatar.face.Model = avatar.normalFace;
        }
    }
}
