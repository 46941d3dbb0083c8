namespace Engine;

/// <summary>Stands beside a graphic and replaces its material, for as long as it is on.</summary>
public interface IMaterialChange
{
    /// <summary>Asked in every frame; null draws the graphic plainly.</summary>
    Material? Change(Material? material);
}
