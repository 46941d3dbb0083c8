/*
 * Binds the generic sheet to each of two data types.
 */
namespace Varrow;

public sealed class TestSheet : Sheet<TestSheetData>;

public sealed class TestSheet2 : Sheet<TestSheetData2>;
