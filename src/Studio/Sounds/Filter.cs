namespace Studio.Sounds;

/// <summary>A filter of second order, by its five coefficients.</summary>
sealed class Filter(double b0, double b1, double b2, double a1, double a2)
{
    double _x1;
    double _x2;
    double _y1;
    double _y2;

    /// <summary>A band-pass filter around a frequency; a higher sharpness makes the band narrower.</summary>
    /// <param name="last">The filter whose sound this one takes over.</param>
    public static Filter Around(double frequency, double sharpness, Filter? last = null)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * frequency / Recording.Rate);
        var width = sin / (2 * sharpness);
        var scale = 1 + width;
        var filter = new Filter(width / scale, 0, -width / scale, -2 * cos / scale, (1 - width) / scale);
        if (last is not null)
            (filter._x1, filter._x2, filter._y1, filter._y2) = (last._x1, last._x2, last._y1, last._y2);
        return filter;
    }

    public double Next(double x)
    {
        var y = b0 * x + b1 * _x1 + b2 * _x2 - a1 * _y1 - a2 * _y2;
        (_x2, _x1, _y2, _y1) = (_x1, x, _y1, y);
        return y;
    }
}
