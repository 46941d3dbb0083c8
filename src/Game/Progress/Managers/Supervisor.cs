using Engine;
using GameFrameworkV1;

[DeclaredOnly]
public class Supervisor : AssetContent;
