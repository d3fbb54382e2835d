/*
 * Keeps the state of one touch and derives its distances, direction and duration from the start
 * and the latest position. The controller creates it when a finger comes down, updates LastPos
 * before it handles each later phase, and picks the swipe or flick handler by Direction. Handlers
 * are usually attached in the controller's OnTouchBegan, which runs right after creation.
 */
using System.Numerics;

namespace Tamrin.Ralto.Utils;

public sealed partial class MultiTouchController
{
    /// <summary>The four ways of a swipe or flick.</summary>
    public enum Direction
    {
        Left,
        Right,
        Up,
        Down,
    }

    /// <summary>One touch from its beginning to its end. Whoever is told of it sets the gestures that it wants.</summary>
    public sealed class TouchInfo(int fingerId, Vector2 position)
    {
        /// <summary>
        /// Measures both axes by one length, so that a swipe needs equally many pixels either way.
        /// </summary>
        const float MeanSide = (Screen.Width + Screen.Height) * 0.5f;

        readonly double _start = Time.RealNow;

        public int FingerId { get; } = fingerId;
        public Vector2 StartPos { get; } = position;
        public Vector2 StartPosRatio => StartPos / Screen.Size;
        public Vector2 LastPos { get; internal set; } = position;

        /// <summary>Free for the touch's handlers to keep their own values in.</summary>
        public object?[] Args { get; set; } = [];

        /// <summary>
        /// Set before the swipe handlers run, so a touch tells of a swipe only once, even if they
        /// return false.
        /// </summary>
        public bool Swiped { get; internal set; }
        public bool LongTapped { get; internal set; }

        public OnTouchEvent? OnTouchMove { get; set; }
        /// <summary>
        /// Runs before the controller's own handler, once the touch is no longer tracked. Clean
        /// passes a default Touch here, so its position means nothing then.
        /// </summary>
        public OnTouchEvent? OnTouchFinaly { get; set; }
        /// <summary>
        /// Also called on release after a swipe, flick or long tap, unless a handler has ended the
        /// touch.
        /// </summary>
        public OnInputEvent? OnTap { get; set; }
        public OnInputEvent? OnLongTap { get; set; }
        public OnInputEvent? OnSwipe { get; set; }
        public OnInputEvent? OnSwipeLeft { get; set; }
        public OnInputEvent? OnSwipeRight { get; set; }
        public OnInputEvent? OnSwipeUp { get; set; }
        public OnInputEvent? OnSwipeDown { get; set; }
        public OnInputEvent? OnFlickLeft { get; set; }
        public OnInputEvent? OnFlickRight { get; set; }
        public OnInputEvent? OnFlickUp { get; set; }
        public OnInputEvent? OnFlickDown { get; set; }

        /// <summary>Seconds of real time.</summary>
        public double TouchingTime => Time.RealNow - _start;
        public float TouchingDistance => Offset.Length();
        public float TouchingDistanceRatioX => Math.Abs(TouchingAxisX);
        public float TouchingDistanceRatioY => Math.Abs(TouchingAxisY);
        /// <summary>
        /// With a mean side of 1000, 60 pixels give 0.06, which exceeds the default
        /// SwipeAndFlickRatio of 0.05.
        /// </summary>
        public float TouchingDistanceRatioAvgX => Math.Abs(Offset.X) / MeanSide;
        public float TouchingDistanceRatioAvgY => Math.Abs(Offset.Y) / MeanSide;
        public float TouchingAxisX => Offset.X / Screen.Width;
        public float TouchingAxisY => Offset.Y / Screen.Height;

        /// <summary>The main direction of the movement. An exact diagonal counts as vertical.</summary>
        internal Direction Direction =>
            Math.Abs(Offset.X) > Math.Abs(Offset.Y)
                ? Offset.X < 0
                    ? Direction.Left
                    : Direction.Right
                : Offset.Y > 0
                    ? Direction.Up
                    : Direction.Down;

        /// <summary>
        /// The straight line from the start, not the path travelled: a finger that returns to its
        /// start has moved by zero.
        /// </summary>
        Vector2 Offset => LastPos - StartPos;

        internal OnInputEvent? SwipeTowards(Direction direction) =>
            direction switch
            {
                Direction.Left => OnSwipeLeft,
                Direction.Right => OnSwipeRight,
                Direction.Up => OnSwipeUp,
                _ => OnSwipeDown,
            };

        internal OnInputEvent? FlickTowards(Direction direction) =>
            direction switch
            {
                Direction.Left => OnFlickLeft,
                Direction.Right => OnFlickRight,
                Direction.Up => OnFlickUp,
                _ => OnFlickDown,
            };
    }
}
