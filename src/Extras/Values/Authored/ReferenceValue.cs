using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>Either a fixed value or one that is shared.</summary>
public abstract class ReferenceValue<T, K> where K : ScriptableValue<T>
{
    /// <summary>Takes the constant in place of <see cref="reference"/>; it also holds while there is none.</summary>
    public bool useConstant;

    public T constant = default!;
    public K? reference;

    public T Value => useConstant || !reference.Exists() ? constant : reference.Value;
}

public sealed class ReferenceInt : ReferenceValue<int, ScriptableInt>;

public sealed class ReferenceFloat : ReferenceValue<float, ScriptableFloat>;

public sealed class ReferenceDouble : ReferenceValue<double, ScriptableDouble>;

public sealed class ReferenceString : ReferenceValue<string?, ScriptableString>;

public sealed class ReferenceColor : ReferenceValue<Color, ScriptableColor>;

public sealed class ReferenceVector2 : ReferenceValue<Vector2, ScriptableVector2>;

public sealed class ReferenceVector3 : ReferenceValue<Vector3, ScriptableVector3>;

public sealed class ReferenceObject : ReferenceValue<EngineObject?, ScriptableEngineObject>;
