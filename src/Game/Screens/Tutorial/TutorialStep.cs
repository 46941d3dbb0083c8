using Engine;
using GameFrameworkV1;

[DeclaredOnly]
public sealed class TutorialStep : AssetContent
{
    public bool IsShowing => false;

    public bool IsCompleted => false;
}
