/*
 * Closes MonoNumber and MonoValue over concrete types, one named class for each; only MonoBool
 * adds something, a Toggle that writes through Value like any other change.
 */
using Engine;

namespace OstrelExtra.DataArchitecture;

public sealed class MonoBool : MonoNumber<bool>
{
    public void Toggle() => Value = !Value;
}

public sealed class MonoInt : MonoNumber<int>;

public class MonoFloat : MonoNumber<float>;

public sealed class MonoDouble : MonoNumber<double>;

public sealed class MonoColor : MonoValue<Color>;

public sealed class MonoString : MonoValue<string?>;

public sealed class MonoVector2 : MonoValue<Vector2>;

public sealed class MonoVector3 : MonoValue<Vector3>;

public sealed class MonoEngineObject : MonoValue<EngineObject?>;
