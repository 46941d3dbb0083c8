namespace OstrelExtra.Composition;

public abstract class ACostCSOView<T> : ValueCSOView2<T> where T : ACostCSO
{
    public double Cost => Data?.Cost ?? 0;

    /// <summary>What the player has to pay with.</summary>
    public double Has => Data?.GetHas() ?? 0;

    public bool IsFree => Cost <= 0;

    public bool IsAffordable => Data?.IsAffordable ?? false;

    protected override void Follow(T data)
    {
        base.Follow(data);
        Listen(data.OnHasChanged, TriggerChanged_Dynamic);
        Listen(data.OnAffordableChanged, TriggerChanged_Dynamic);
    }
}

/// <summary>Shows any cost.</summary>
public sealed class ACostCSOView : ACostCSOView<ACostCSO>;

/// <inheritdoc/>
public abstract class ACostCSOView2<T> : ACostCSOView<T> where T : ACostCSO;
