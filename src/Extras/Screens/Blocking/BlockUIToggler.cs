using Engine;

/// <summary>Lets events keep the player from touching anything. Switched off, it blocks nothing.</summary>
public sealed class BlockUIToggler : SceneComponent
{
    /// <summary>Covers the screen, so that the player sees that the game is busy.</summary>
    public void SetBlockUI(bool block)
    {
        if (block) BlockUIStatics.RegisterBlocker(this);
        else BlockUIStatics.UnregisterBlocker(this);
    }

    public void SetInvisibleBlockUI(bool block)
    {
        if (block) BlockUIStatics.RegisterInvisibleBlocker(this);
        else BlockUIStatics.UnregisterInvisibleBlocker(this);
    }

    protected override void OnDisabled()
    {
        SetBlockUI(false);
        SetInvisibleBlockUI(false);
    }
}
