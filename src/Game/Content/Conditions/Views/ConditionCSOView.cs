namespace OstrelExtra.Composition;

public abstract class ConditionCSOView<T> : ValueCSOView<T> where T : AConditionCSO
{
    public bool Meets => Data?.Meets ?? false;

    public string? ConditionText => Data?.GetConditionText();

    protected override void Follow(T data)
    {
        base.Follow(data);
        Listen(data.OnConditionTextChanged, TriggerChanged_Dynamic);
    }
}

/// <summary>For any condition.</summary>
public class ConditionCSOView : ConditionCSOView<AConditionCSO>;
