using Engine;

namespace Varrow.Idle;

[DeclaredOnly]
public class ProductEvaluator(string name) : AbstractEvaluator(name);
