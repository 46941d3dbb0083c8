/*
 * Offers the bound text and triggers a change at each Bind.
 */
namespace GameFrameworkV1;

public sealed class IStringView : AStringView
{
    public string? Value => Data?.Value;

    protected override void Bind() => TriggerChanged_Dynamic();
}
