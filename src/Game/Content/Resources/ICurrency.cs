using Varrow.Idle;

namespace GameFrameworkV1;

public interface ICurrency : IResource
{
    CurrencyType_2025 CurrencyType { get; }
    bool IsUsableIn(World world);
}
