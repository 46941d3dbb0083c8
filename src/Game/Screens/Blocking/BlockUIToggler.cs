using Engine;

/// <summary>Lets events keep the player from touching anything. Switched off, it blocks nothing.</summary>
public sealed class BlockUIToggler : SceneComponent
{
    public void SetInvisibleBlockUI(bool block)
    {
        if (block) BlockUIStatics.RegisterInvisibleBlocker(this);
        else BlockUIStatics.UnregisterInvisibleBlocker(this);
    }

    protected override void OnDisabled() => SetInvisibleBlockUI(false);
}
