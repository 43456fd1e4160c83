namespace Brindle.Game;

// Where exactly it stands. Someone who can't be seen from where the player aims would end his way there, so it sees to that itself.
public sealed partial class GoPointAndShot
{
    const float Lean = .5f, EyeHeight = 1.4f, SideStep = .2f, Pace = 1.6f, Ring = 2;
    const float WeaponLean = .12f;                      // to the left, since it is in his right hand: where only his head is out, the cover takes his bullets
    const int MostSteps = 7, Rings = 6, Directions = 12;

    Vector3? openPlace;                                 // instead of its cover
    Tween? step;

    Vector3? Place => openPlace ?? (GoPoint is { } point && point != null ? point.Position : null);
    Vector3 TargetEyes => unit.TargetHead?.Position ?? Hub._playerManager.Outlook;

    /// <summary>Onto its point, or as far beside it as it must to see whom it fights when it leans out. It doesn't step out for a player who isn't there yet.</summary>
    void TakePlace()
    {
        if (vehicleShooting || Place is not { } place) return;
        var stand = (Hub._enemyLevelManager.ComesLater(unit) ? null : Beside(place)) ?? place;
        if (stand != unit.Position) step = unit.Object.MoveTo(stand, MathF.Max(_rotateSpeed, Vector3.Distance(stand, unit.Position) / Pace));
    }

    Vector3? Beside(Vector3 place)
    {
        var right = Vector3.Normalize(Vector3.Cross(TargetEyes - place, Vector3.UnitY));
        var side = LeftCover ? -1 : RightCover ? 1 : 0;
        for (var step = 0; step <= MostSteps; step++)
            foreach (var way in (ReadOnlySpan<int>)(side == 0 ? [1, -1] : [side]))
            {
                var there = place + right * (way * step * SideStep);
                if (Sees(there + right * (side * Lean)) && (!LeftCover || Sees(there - right * WeaponLean))
                    && CanStand(there) && Free(place + Vector3.UnitY / 2, there + Vector3.UnitY / 2)) return there;
            }
        return null;
    }

    /// <summary>Leaves a cover from where there is nothing to see, for the nearest open place that is better.</summary>
    bool LeaveCover()
    {
        if (vehicleShooting || !Hub._enemyLevelManager.IsInTheWay(unit) || Place is not { } place || Beside(place) != null || FindOpenPlace(place) is not { } better) return false;
        openPlace = better;
        foreach (var pose in (ReadOnlySpan<string>)["CoverHLeft", "CoverHRight", "CrouchShot"]) unit._animator.Set(pose, false);
        (LeftCover, RightCover, Crouch, Standing) = (false, false, false, true);
        ReachedDestination = RotateToPlayer = false;
        Cancel(Shot);
        return true;
    }

    /// <summary>Wholly in view: at an edge he would see the player, and hardly be seen.</summary>
    Vector3? FindOpenPlace(Vector3 around)
    {
        var aside = Vector3.Normalize(Vector3.Cross(TargetEyes - around, Vector3.UnitY)) * Lean;
        for (var ring = 1; ring <= Rings; ring++)
            for (var i = 0; i < Directions; i++)
            {
                var there = around + Vector3.Transform(Vector3.UnitX * (ring * Ring), Angles.Turn(i * 360f / Directions));
                if (Sees(there) && Sees(there + aside) && Sees(there - aside) && CanStand(there)) return there;
            }
        return null;
    }

    bool Sees(Vector3 place) => Free(TargetEyes, place + Vector3.UnitY * EyeHeight);         // from outside: a ray that begins within a thing misses it

    /// <summary>On the same floor, with nothing in its way.</summary>
    bool CanStand(Vector3 place) =>
        Physics.Ray(place + Vector3.UnitY / 2, -Vector3.UnitY, 1, unit._HitEffectMask) != null && Physics.Overlap(place + Vector3.UnitY, .3f, unit._HitEffectMask).Count == 0;

    bool Free(Vector3 from, Vector3 to) => Physics.Line(from, to, unit._HitEffectMask) == null;
}
