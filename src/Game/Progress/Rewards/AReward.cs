using Engine;

/// <summary>Something that the player can take or leave.</summary>
[DeclaredOnly]
public abstract class AReward
{
    public event Action<AReward>? OnAvail { add { } remove { } }

    public event Action<AReward>? OnConsume { add { } remove { } }

    public event Action<AReward>? OnReject { add { } remove { } }

    public virtual void Avail() { }

    public virtual void Consume() { }

    public virtual void Reject() { }
}
