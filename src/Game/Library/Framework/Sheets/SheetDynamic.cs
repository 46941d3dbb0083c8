/*
 * Both properties are constantly null, so readers must expect neither sheet nor data.
 */
using Engine;

namespace Varrow;

[DeclaredOnly]
public sealed class SheetDynamic
{
    public ISheet? Sheet => null;

    public ISheetData? Data => null;
}
