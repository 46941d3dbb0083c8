using Brackwen.WorldCamFeature;
using Engine;
using GameFrameworkV1;

namespace Varrow;

/// <summary>Something with a name and neighbours, for trying out sheets.</summary>
public class TestSheetData : SceneComponent, ISheetData, ISheetDataProvider
{
    public string title = "";
    public string about = "";
    public Sprite? picture;
    public TestSheetData? next, previous;

    /// <summary>Where the camera looks, for what nobody can tap.</summary>
    public WorldCamFocusResolverMono_Sheet? place;

    private readonly BasicBool _navigable = new(true);

    /// <summary>Whether its neighbours lead here.</summary>
    public bool IsOpen { get => _navigable.Value; set => _navigable.SetValue(value); }

    public string Title => title;
    public string About => about;
    public Sprite? Picture => picture;

    protected override void OnCreated() => place?.SetSheetIdentifier(this);

    ISheetData? ISheetData.Next => next;
    ISheetData? ISheetData.Previous => previous;
    IBool ISheetData.Navigable => _navigable;
    object? ISheetData.Identifier { get => this; set { } }
    ISheetDataProvider ISheetDataProvider.FinalProvider => this;
    ISheetData ISheetDataProvider.SheetData => this;
}

/// <summary>Has a sheet of its own.</summary>
public sealed class TestSheetData2 : TestSheetData;
