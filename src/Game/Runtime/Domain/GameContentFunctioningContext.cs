/*
 * Carries what a group's contents work with; World is null for a group that belongs to all worlds.
 */
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen;

public sealed class GameContentFunctioningContext(IDomain domain, IServices services, Universe universe, World? world)
    : IContentFunctioningContext
{
    public IDomain Domain => domain;
    public IServices Services => services;
    public Universe Universe => universe;
    public World? World => world;
}
