using Engine;

namespace Varrow.Idle;

[DeclaredOnly]
public class SumEvaluator(string name) : AbstractEvaluator(name);
