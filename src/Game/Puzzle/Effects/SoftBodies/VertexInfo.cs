using System.Numerics;

namespace Lumo;

/// <summary>One soft body: masses of 1, each on a spring to its rest position and on springs to its neighbours.</summary>
sealed class VertexInfo(Vector3[] basePos, IndexLink[] links)
{
    /// <summary>A corner whose squared speed is no more than this snaps home.</summary>
    const float RestSpeedSquared = 1e-5f;

    readonly Vector3[] _vel = new Vector3[basePos.Length];
    readonly Vector3[] _force = new Vector3[basePos.Length];

    public Vector3[] Pos { get; } = [.. basePos];

    /// <summary>Whether the body needs another step: it has moved in the last one, or was pushed since.</summary>
    public bool IsMove { get; private set; }

    public void Push(in ForceInfo push)
    {
        var reach = push.Radius * push.Radius;
        for (var i = 0; i < Pos.Length; i++)
        {
            var away = Pos[i] - push.Center;
            if (away.LengthSquared() < reach)
                _force[i] += Directions.Of(away) * push.Force * (1 - away.LengthSquared() / reach);
        }
        IsMove = true;
    }

    public void Reset()
    {
        basePos.CopyTo(Pos, 0);
        Array.Clear(_vel);
        IsMove = false;
    }

    public void Step(float stiffness, float friction, float seconds)
    {
        foreach (var (a, b, restLength) in links)
        {
            var span = Pos[b] - Pos[a];
            var length = span.Length();
            var push = length > 0 ? span * (stiffness / 2 * (restLength - length) / length) : Vector3.Zero;
            _force[a] -= push;
            _force[b] += push;
        }
        IsMove = false;
        for (var i = 0; i < Pos.Length; i++)
        {
            _vel[i] += (_force[i] + (basePos[i] - Pos[i]) * (stiffness / 2) - _vel[i] * friction) * seconds;
            _force[i] = Vector3.Zero;
            if (_vel[i].LengthSquared() > RestSpeedSquared)
                (Pos[i], IsMove) = (Pos[i] + _vel[i] * seconds, true);
            else
                (Pos[i], _vel[i]) = (basePos[i], Vector3.Zero);
        }
    }
}
