using KZRA.Core.MVC;

namespace GameFrameworkV1;

public class ILevelableView : View<ILevelable>
{
    public INumber? LevelIndex => Data?.LevelIndex;

    public INumber? MaxLevelIndex => Data?.MaxLevelIndex;
}
