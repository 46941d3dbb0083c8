namespace KZRA.Core;

/// <summary>The field holds a random identifier of letters and digits, as orders have one.</summary>
public sealed class GUIDAttribute(int length = GUIDAttribute.UsualLength) : InspectorAttribute
{
    private const int UsualLength = 8;

    public int DesiredLength => length;

    public static string Generate() => GenerateCustom(UsualLength);

    public static string GenerateCustom(int i) => StringUtils.RandomGUID(i);
}
