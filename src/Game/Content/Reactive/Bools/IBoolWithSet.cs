namespace GameFrameworkV1;

public interface IBoolWithSet : IBool
{
    void SetValue(bool b);
}
