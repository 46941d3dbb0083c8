/*
 * Closes ScriptableNumber and ScriptableValue over concrete types without adding members. Truths
 * and numbers build on ScriptableNumber, the rest on ScriptableValue; only the float and double
 * classes are open to further deriving.
 */
using Engine;

namespace OstrelExtra.DataArchitecture;

public sealed class ScriptableBool : ScriptableNumber<bool>;

public sealed class ScriptableInt : ScriptableNumber<int>;

public class ScriptableFloat : ScriptableNumber<float>;

public class ScriptableDouble : ScriptableNumber<double>;

public sealed class ScriptableColor : ScriptableValue<Color>;

public sealed class ScriptableString : ScriptableValue<string?>;

public sealed class ScriptableVector2 : ScriptableValue<Vector2>;

public sealed class ScriptableVector3 : ScriptableValue<Vector3>;

public sealed class ScriptableEngineObject : ScriptableValue<EngineObject?>;
