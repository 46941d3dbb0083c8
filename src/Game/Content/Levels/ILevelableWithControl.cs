namespace GameFrameworkV1;

public interface ILevelableWithControl : ILevelable
{
    void SetLevelIndex(int levelIndex);
}
