namespace OstrelExtra.Composition;

public abstract class ConditionCSOView<T> : ValueCSOView<T> where T : AConditionCSO
{
    public bool Meets => Data?.Meets ?? false;

    public string? ConditionText => Data?.GetConditionText();

    protected override void Follow(T data, bool follow)
    {
        base.Follow(data, follow);
        if (follow) data.OnConditionTextChanged += TriggerChanged_Dynamic;
        else data.OnConditionTextChanged -= TriggerChanged_Dynamic;
    }
}

/// <summary>For any condition.</summary>
public class ConditionCSOView : ConditionCSOView<AConditionCSO>;
