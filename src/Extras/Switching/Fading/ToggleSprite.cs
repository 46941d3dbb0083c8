using Engine;

namespace OstrelExtra;

/// <summary>Shows by one of two pictures whether something is on.</summary>
public sealed class ToggleSprite : SceneComponent
{
    public UiImage? image;
    public Sprite? spriteOn;
    public Sprite? spriteOff;

    public void UpdateSprite(bool on)
    {
        if (image.Exists()) image.Sprite = on ? spriteOn : spriteOff;
    }
}
