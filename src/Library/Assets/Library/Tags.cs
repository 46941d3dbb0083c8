/*
 * Holds the tags by which load groups are asked for, and gathers them by reflection into a sorted
 * list that LibraryNamesAreKnown compares the library's groups with. A new public string constant
 * joins that list by itself. The reflection casts each public static field to string, so a public
 * static field of another type would make the class's initializer fail. The list itself stays out,
 * being a property with a private backing field.
 */
using System.Reflection;

namespace Qxv.AssetManager;

/// <summary>What can be loaded together: <c>Main_Room_0</c> is "Main/Room_0".</summary>
public static class Tags
{
    /// <summary>
    /// AssetManager compares the value, not the constant's name, with a group's tag, and case
    /// counts; whoever changes a value has to change it in content too.
    /// </summary>
    public const string Shared_UI = "Shared/UI";
    public const string Shared_Prefabs = "Shared/Prefabs";
    /// <summary>
    /// The order of declaration does not matter to Names: sorted by ordinal value, Main/UI comes
    /// before Mixed/UI, and BE/Characters is first of all.
    /// </summary>
    public const string Mixed_UI = "Mixed/UI";
    public const string Main_UI = "Main/UI";
    public const string Main_Machines = "Main/Machines";
    public const string Main_Characters = "Main/Characters";
    public const string Main_CharacterXItem = "Main/CharacterXItem";
    public const string Main_Decors = "Main/Decors";
    public const string Main_Vehicles = "Main/Vehicles";
    public const string Main_Workshop = "Main/Workshop";
    public const string Main_Village = "Main/Village";
    public const string Main_Room_0 = "Main/Room_0";
    /// <summary>
    /// Only the first underscore stands for a slash here; the others stay in the value, which is
    /// Main/Room_1_4 and not Main/Room/1/4.
    /// </summary>
    public const string Main_Room_1_4 = "Main/Room_1_4";
    public const string Main_Room_5_8 = "Main/Room_5_8";
    public const string Main_Room_9_16 = "Main/Room_9_16";
    /// <summary>
    /// Both underscores stand for slashes here, unlike in the room tags, so no single rule turns a
    /// constant's name into its value.
    /// </summary>
    public const string Main_Themed_XMas = "Main/Themed/XMas";
    public const string Main_Themed_Easter = "Main/Themed/Easter";
    public const string Main_Themed_Halloween = "Main/Themed/Halloween";
    public const string WW_UI = "WW/UI";
    public const string WW_Machines = "WW/Machines";
    public const string WW_Characters = "WW/Characters";
    public const string WW_Decors = "WW/Decors";
    public const string WW_Vehicles = "WW/Vehicles";
    public const string WW_Room = "WW/Room";
    public const string WM_UI = "WM/UI";
    public const string WM_Machines = "WM/Machines";
    public const string WM_Characters = "WM/Characters";
    public const string WM_Decors = "WM/Decors";
    public const string WM_Vehicles = "WM/Vehicles";
    public const string WM_Room = "WM/Room";
    public const string BE_UI = "BE/UI";
    public const string BE_Machines = "BE/Machines";
    public const string BE_Characters = "BE/Characters";
    public const string BE_Decors = "BE/Decors";
    public const string BE_Vehicles = "BE/Vehicles";
    public const string BE_Room = "BE/Room";
    public const string WT_UI = "WT/UI";
    public const string WT_Machines = "WT/Machines";
    public const string WT_Characters = "WT/Characters";
    public const string WT_Decors = "WT/Decors";
    public const string WT_Vehicles = "WT/Vehicles";
    public const string WT_Room = "WT/Room";
    public const string Custom_1 = "Custom/1";
    public const string Custom_2 = "Custom/2";
    public const string Custom_3 = "Custom/3";
    public const string Minigame_LogRush = "Minigame/LogRush";
    public const string Minigame_PlankStack = "Minigame/PlankStack";
    public const string Theme_Halloween = "Theme/Halloween";
    public const string Theme_XMas = "Theme/XMas";
    public const string Theme_Lunar = "Theme/Lunar";

    /// <summary>All of them, in order.</summary>
    public static IReadOnlyList<string> Names { get; } =
    [
        .. typeof(Tags).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(tag => (string)tag.GetValue(null)!).Order(StringComparer.Ordinal),
    ];
}

/// <summary>The text is the tag of a load group, which must exist.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagAttribute : Attribute;
